#include "client/frame/spare/DragScrollItem.h"

#include "client/frame/scrolling/ScrollItem.h"
#include "engine/objects/SceneObject.h"

ScrollItem* DragScrollItem::FindScrollItem() const {
    return scrollItem ? scrollItem.Get() : Object().GetInParents<ScrollItem>();
}

void DragScrollItem::Disabled() {
    if (_pressed) _pressed->OnPress(false);
    _pressed = {};
}

void DragScrollItem::OnPress(bool pressed) {
    if (pressed) _pressed = FindScrollItem();
    if (_pressed) _pressed->OnPress(pressed);
    if (!pressed) _pressed = {};
}

void DragScrollItem::OnDrag(Vec2 way) {
    if (_pressed) _pressed->OnDrag(way);
}

void DragScrollItem::OnScroll(float delta) {
    if (auto* item = FindScrollItem()) item->OnScroll(delta);
}
