#pragma once

#include "engine/objects/Component.h"

class Canvas;
class UIPanel;

// The base of everything that is drawn, with a size, a colour and a depth within its panel. The position of its object
// is the widget's centre, or its pivot if one is set.
class UIWidget : public Component {
public:
    UIWidget();

    void Fields(FieldReader& fields) override;

    // In design units. A label may grow with its text.
    virtual Vec2 Size() const { return _size; }
    int Width() const { return static_cast<int>(std::lround(Size().x)); }
    int Height() const { return static_cast<int>(std::lround(Size().y)); }
    void SetSize(Vec2 size);
    void SetWidth(float width) { SetSize({width, _size.y}); }
    void SetHeight(float height) { SetSize({_size.x, height}); }
    Vec2 Pivot() const { return _pivot; }  // 0 is left or bottom, 1 right or top
    void SetPivot(Vec2 pivot) { _pivot = pivot; }
    Rect Box() const;          // in local coordinates
    Rect WorldBounds() const;  // the axis-aligned box around the widget, in world coordinates

    // Alpha is the widget's own value. FinalAlpha also includes the alpha of all parent widgets and panels, and is what
    // the widget is drawn with.
    const Color& Tint() const { return _color; }
    void SetColor(const Color& color) { _color = color; }
    float Alpha() const { return _color.a; }
    void SetAlpha(float alpha) { _color.a = alpha; }
    float FinalAlpha() const;

    int Depth() const { return _depth; }
    void SetDepth(int depth);
    UIPanel* Panel() const;  // the panel that contains this widget; null if there is none

    // Called between Canvas::Begin and End, after the clip has been set. The colour includes the final alpha.
    virtual void Draw(Canvas&, const Color&) {}
    // Returns whether a world point lies on the widget. For touches on widgets that don't have a BoxCollider of the
    // same size.
    bool Covers(Vec2 worldPoint) const;

private:
    friend class DrawList;

    Vec2 _size{100, 100}, _pivot{0.5f, 0.5f};
    Color _color;
    int _depth = 0;
    uint64_t _made;  // creation order, which decides between widgets of equal depth
};

// Returns the axis-aligned box around all widgets on `object` and its descendants, in the local coordinates of `space`.
// Leaves out hidden objects, but not disabled widgets.
Rect WidgetBounds(const SceneObject& object, const SceneObject& space);
