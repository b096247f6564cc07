#pragma once

#include <span>

#include "engine/objects/Component.h"

class Canvas;
class UIPanel;
class UIWidget;

// All widgets that are shown, in the order in which they are drawn: by the depth of their panel, then by their own,
// then by age. What is touched is looked for in the same order, from the top.
class DrawList {
public:
    struct Entry {
        UIWidget* widget;
        UIPanel* panel;  // none: below all panels
        int veil;        // where its alpha is kept
    };

    static std::span<const Entry> Sorted();       // good until something is made, destroyed, shown or hidden
    static size_t BeginOf(const UIPanel& panel);  // where its widgets stand, or would stand if it had any
    static void Draw(Canvas& canvas);

    static void OrderChanged() { _isStale = true; }
    static float AlphaOf(const SceneObject& object);  // of all widgets and panels from here up

private:
    static void Collect();

    static inline bool _isStale = true;
    static inline uint64_t _version = 0;
};

// Lifts everything below its object, models and effects too, just above a widget that may stand elsewhere. Of several
// above the same widget the higher offset is on top. From topOffset on it is above everything.
class DrawAbove : public Component {
public:
    static constexpr int topOffset = 1000;

    static void Place(SceneObject& object, UIWidget& anchor, int offset);
    ~DrawAbove() override;

    UIWidget* Anchor() const;
    int Offset() const { return _offset; }

private:
    Ref<UIWidget> _anchor;
    int _offset = 0;
};
