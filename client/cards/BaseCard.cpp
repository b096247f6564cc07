#include "client/cards/BaseCard.h"

#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UISprite.h"
#include "protocol/owned/BaseObject.h"

void BaseCard::SetCard(Shared<BaseObject> data) {
    _data = std::move(data);
    InitData();
    UpdateInfo();
}

bool BaseCard::GetState() const {
    return _data && _data->_designId != 0;
}

SceneObject& BaseCard::On() const {
    return Object().Child("On");
}

bool BaseCard::ShowState() const {
    Fill::Face(Object(), GetState());
    return GetState();
}

void BaseCard::Mark(std::string_view name, bool isShow) const {
    if (GetState()) Fill::Show(On(), name, isShow);
}

UISprite& BaseCard::GetSpineTarget() const {
    return On().Child("Background").Need<UISprite>();
}

void BaseCard::InitBaseTouch() {
    SceneDirector::BuildButtonMessage(Object(), {this, [this](UIButton&) { Touch(); }});
}

void BaseCard::SetLongTouch(LongTouchDelegate del) {
    _longTouchCardCallback = std::move(del);
    _isLongTouch = true;
}

bool BaseCard::LongTouch() {
    if (!_longTouchCardCallback) return false;
    _longTouchCardCallback(*this);
    return true;
}

void BaseCard::Update() {
    auto* button = _isLongTouch ? Object().Get<UIButton>() : nullptr;
    if (!button) return;
    if (button->GetState() != UIButton::State::Pressed) {
        _pressTime = 0;
        return;
    }
    if (!TouchMessages::MayClick()) _pressTime = -1;
    if (_pressTime < 0) return;
    _pressTime += Time::Delta();
    if (_pressTime < _toolTipTime) return;
    _pressTime = -1;
    TouchMessages::CancelClick();
    Invoke([this] { LongTouch(); }, 0);
}
