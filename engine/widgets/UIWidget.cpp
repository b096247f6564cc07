#include "engine/widgets/UIWidget.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIPanel.h"

namespace {

uint64_t widgetsMade = 0;

}  // namespace

UIWidget::UIWidget() : _made(++widgetsMade) {}

void UIWidget::Fields(FieldReader& fields) {
    fields("size", _size);
    fields("pivot", _pivot);
    fields("color", _color);
    fields("alpha", _color.a);
    fields("depth", _depth);
}

void UIWidget::SetSize(Vec2 size) {
    _size = {std::max(size.x, 0.0f), std::max(size.y, 0.0f)};
}

Rect UIWidget::Box() const {
    Vec2 size = Size(), corner = -(size * _pivot);
    return {corner, corner + size};
}

Rect UIWidget::WorldBounds() const {
    return Object().World().Bounds(Box());
}

bool UIWidget::Covers(Vec2 worldPoint) const {
    return Box().Contains(Object().World().Inverse().Point(worldPoint));
}

float UIWidget::FinalAlpha() const {
    return DrawList::AlphaOf(Object());
}

void UIWidget::SetDepth(int depth) {
    if (_depth == depth) return;
    _depth = depth;
    DrawList::OrderChanged();
}

UIPanel* UIWidget::Panel() const {
    return Object().GetInParents<UIPanel>();
}

Rect WidgetBounds(const SceneObject& object, const SceneObject& space) {
    Rect bounds;
    Affine toSpace = space.World().Inverse();
    for (auto* widget : object.AllBelow<UIWidget>(false))
        bounds.Include((toSpace * widget->Object().World()).Bounds(widget->Box()));
    return bounds;
}
