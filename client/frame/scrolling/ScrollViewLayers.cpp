#include "client/frame/scrolling/ScrollViewLayers.h"

#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"

ScrollViewLayers& ScrollViewLayers::Get(SceneObject& object) {
    return object.GetOrAdd<ScrollViewLayers>();
}

void ScrollViewLayers::Init(UIScrollView& scrollView, UIWidget& target, float offset) {
    _scrollView = scrollView;
    _target = target;
    _offset = offset;
    _size = WidgetBounds(Object(), Object()).Size();
}

void ScrollViewLayers::LateUpdate() {
    if (!_scrollView || !_target) return;
    Vec2 place = _scrollView->Object().Position() + _target->Object().Position();
    Vec2 whole = _target->Size();
    Vec2 share{whole.x > 0 ? _offset * _size.x / whole.x : 0, whole.y > 0 ? _offset * _size.y / whole.y : 0};
    switch (_scrollView->movement) {
        case UIScrollView::Movement::Horizontal: return Object().SetPosition(place * share.x);
        case UIScrollView::Movement::Vertical: return Object().SetPosition(place * share.y);
        case UIScrollView::Movement::Unrestricted: return Object().SetPosition(place * share);
        case UIScrollView::Movement::Custom: return;
    }
}
