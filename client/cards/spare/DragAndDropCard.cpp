#include "client/cards/spare/DragAndDropCard.h"

#include "client/cards/BaseCard.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/windows/SceneBase.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UIScrollView.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/TouchMessages.h"
#include "engine/input/Touches.h"
#include "engine/widgets/UISprite.h"
#include "protocol/owned/Character.h"

namespace {

constexpr float dragDistance = 50;  // pixels
constexpr float dragSlope = 0.2f;
constexpr int aboveAll = 4000;

}  // namespace

DragAndDropCard& DragAndDropCard::Add(SceneObject& target) {
    return target.GetOrAdd<DragAndDropCard>();
}

void DragAndDropCard::Update() {
    auto* card = Object().Get<BaseCard>();
    if (!card || !card->GetState()) return EndDrag();
    if (!_isPressed) return Drop(*card);
    if (Touches::All().empty()) return;
    const Touch& touch = Touches::All().front();
    if (!_dragObj) CheckDrag(touch.position, *card);
    if (_dragObj) _dragObj->SetWorldPosition(touch.point);
}

void DragAndDropCard::CheckDrag(Vec2 position, BaseCard& card) {
    if (!_prevPrevPos) _prevPrevPos = position;
    const Vec2 way = *_prevPrevPos - position;
    if (way.Length() <= dragDistance) return;
    _prevPrevPos = position;
    if (std::abs(way.y) > dragSlope * std::abs(way.x)) Lift(card);
}

void DragAndDropCard::Lift(BaseCard& card) {
    if (auto* list = Object().GetInParents<UIScrollView>()) list->Press(false);
    Object().Need<UIButton>().SetState(UIButton::State::Normal);
    TouchMessages::CancelClick();
    auto* character = dynamic_cast<const Character*>(card.GetData().get());
    if (!character) return;
    _dragObj = SceneBase::CurrentRoot().Create("DragObject");
    UIObjectCharacter::Add(*_dragObj, *character, true, &card.GetSpineTarget(), aboveAll, "victory").ShowShadow(false);
    _dragObj->Add<BoxCollider>().SetSize({1, 1});
}

void DragAndDropCard::Drop(BaseCard& card) {
    if (!_dragObj) return EndDrag();
    const auto places = _dragObj->Need<BoxCollider>().OverlappedTriggers();
    const std::string name = places.empty() ? "" : places.back()->Name();
    EndDrag();
    _dragAndDropCardCallback(card, name);
}

void DragAndDropCard::Disabled() {
    EndDrag();
}

void DragAndDropCard::EndDrag() {
    _isPressed = false;
    _prevPrevPos.reset();
    Util::SafeDestroy(_dragObj);
}
