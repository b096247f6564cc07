#pragma once

#include <span>

#include "engine/objects/Component.h"

class Canvas;
class UIPanel;
class UIWidget;

// All visible widgets in drawing order: by the depth of their panel, then by their own depth, then by age. Touches
// search for their target in the same order, from the top.
class DrawList {
public:
    struct Entry {
        UIWidget* widget;
        UIPanel* panel;  // if null, the widget is drawn below all panels
        int veil;        // index into the list of calculated alphas in DrawList.cpp
    };

    static std::span<const Entry> Sorted();       // valid until the hierarchy or the drawing order changes
    static size_t BeginOf(const UIPanel& panel);  // index of the panel's first widget, or where it would be
    static void Draw(Canvas& canvas);

    static void OrderChanged() { _isStale = true; }
    static float AlphaOf(const SceneObject& object);  // combined alpha of the object and all its parents

private:
    static void Collect();

    static inline bool _isStale = true;
    static inline uint64_t _version = 0;
};

// Draws its object and all descendants, including models and effects, just above another widget, wherever that widget
// is in the hierarchy. If several objects are above the same widget, the one with the higher offset is on top. From
// topOffset on, they are above everything.
class DrawAbove : public Component {
public:
    static constexpr int topOffset = 1000;

    static void Attach(SceneObject& object, UIWidget& anchor, int offset);
    ~DrawAbove() override;

    UIWidget* Anchor() const;
    int Offset() const { return _offset; }

private:
    Ref<UIWidget> _anchor;
    int _offset = 0;
};
