#include "client/frame/spare/ScrollItemLayers.h"

#include "client/frame/scrolling/ScrollItem.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"

void ScrollItemLayers::FirstFrame() {
    _scrollItem = Object().GetInParents<ScrollItem>();
    _size = WidgetBounds(Object(), Object()).Size();
}

void ScrollItemLayers::LateUpdate() {
    auto* content = _scrollItem ? _scrollItem->target.Get() : nullptr;
    auto* collider = content ? content->Get<BoxCollider>() : nullptr;
    if (!collider) return;
    Vec2 whole = collider->Size(), ways = _scrollItem->scale;
    if (ways.x <= 0 && ways.y <= 0) return;
    float own = ways.x > 0 ? _size.x : _size.y, all = ways.x > 0 ? whole.x : whole.y;
    constexpr float farther = 1.1f;
    if (all > 0) Object().SetPosition(content->Position() * (own / all * farther));
}
