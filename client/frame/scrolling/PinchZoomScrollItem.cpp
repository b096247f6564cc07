#include "client/frame/scrolling/PinchZoomScrollItem.h"

#include "client/frame/scrolling/ScrollItem.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"

void PinchZoomScrollItem::Fields(FieldReader& fields) {
    fields("least", _minScale);
    fields("most", _maxScale);
}

void PinchZoomScrollItem::UpdateScale(float scale) {
    Object().SetScale(scale);
    if (auto* item = Object().Get<ScrollItem>()) item->OnPress(false);
}

bool PinchZoomScrollItem::Spread(float way) {
    constexpr float step = 0.08f;
    float scale = Object().Scale().x;
    if (way > 0 ? scale >= _maxScale : scale <= _minScale) return false;
    UpdateScale(way > 0 ? std::min(scale + step, _maxScale) : std::max(scale - step, _minScale));
    return true;
}

void PinchZoomScrollItem::PinchEnded() {
    if (Object().Scale().x <= _minScale) UpdateScale(_minScale);
    if (auto* item = Object().Get<ScrollItem>()) item->Settle();
}
