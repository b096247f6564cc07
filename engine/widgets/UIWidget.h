#pragma once

#include "engine/objects/Component.h"

class Canvas;
class UIPanel;

// Something drawn: it has a size, a colour and a place in the drawing order of its panel. Its object's place is the
// widget's middle, or the pivot.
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
    Rect Box() const;          // on its own sheet
    Rect WorldBounds() const;  // the upright box round it

    // Alpha is this widget's own. It is drawn with that, times the alpha of all widgets and panels above.
    const Color& Tint() const { return _color; }
    void SetColor(const Color& color) { _color = color; }
    float Alpha() const { return _color.a; }
    void SetAlpha(float alpha) { _color.a = alpha; }
    float FinalAlpha() const;

    int Depth() const { return _depth; }
    void SetDepth(int depth);
    UIPanel* Panel() const;  // the nearest one above; none: the lowest layer of all

    // Called between Canvas::Begin and End, with the clip set and the colour with the final alpha.
    virtual void Draw(Canvas&, const Color&) {}
    // Whether a point of the world is on the widget, for who is touched without a BoxCollider of its own size.
    bool Covers(Vec2 worldPoint) const;

private:
    friend class DrawList;

    Vec2 _size{100, 100}, _pivot{0.5f, 0.5f};
    Color _color;
    int _depth = 0;
    uint64_t _made;  // breaks ties of depth
};

// The upright box round all widgets that are shown below an object, on the sheet of another one.
Rect WidgetBounds(const SceneObject& object, const SceneObject& space);
