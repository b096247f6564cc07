#include "client/gacha/results/GachaResultPopup.h"

#include "client/cards/ItemCard.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/effects/TargetRenderQChanger.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/GachaView.h"
#include "client/gacha/results/PopupCharacter10GatchaResult.h"
#include "client/gacha/results/PopupCharacterGatchaResult.h"
#include "client/gacha/results/PopupFxGatchaStepUp.h"
#include "client/mail/PopupMailGetAll.h"
#include "client/menu/notices/QuickNotice.h"
#include "engine/widgets/UILabel.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignCharacter.h"

namespace {

// Cancels the popup's delayed calls before closing it. They would still run during the closing clip, and show the
// ladder rewards of the next pull before its cards are turned.
template <class Popup>
void CloseAndCancelInvokes() {
    if (auto popup = PopupManager::Instance().GetPopupScript<Popup>()) popup->CancelInvokes();
    PopupManager::Instance().Close<Popup>();
}

}  // namespace

void GachaResultPopup::CloseAll() {
    CloseAndCancelInvokes<PopupCharacterGatchaResult>();
    CloseAndCancelInvokes<PopupCharacter10GatchaResult>();
}

void GachaResultPopup::TakePull(Pull pull) {
    _pull = std::move(pull);
    _gachaGroup = GachaManager::Instance().GetGachaGroup(_pull.gachaGroupIdx);
    GachaView::ShowNextStep(Object().Child("StepUpLabel"), _pull.isStepLevelUp ? nullptr : _gachaGroup.get());
}

bool GachaResultPopup::ShowEventRewards() {
    if (_pull.eventRewardList.empty()) return false;
    PopupMailGetAll::ShowMailed(std::exchange(_pull.eventRewardList, {}));
    return true;
}

void GachaResultPopup::Finish() {
    const auto nextStep = _pull.isStepLevelUp ? GachaManager::Instance().GetCurrentStep(_pull.gachaGroupIdx) : nullptr;
    if (nextStep)
        return PopupManager::Instance().Show<PopupFxGatchaStepUp>(PopupAnimation::None)->InitPopup(nextStep->_idx);
    SoundManager::Instance().ResumeSound();
    Close();
}

void GachaResultPopup::Close() {
    CancelInvokes();  // delayed calls would still run during the closing clip
    PopupManager::Instance().Close(Object());
    if (_pull.gachaGroupIdx > 0) QuickNotice::Instance().UnLock();
}

void GachaResultPopup::ShowName(SceneObject& info, std::string_view label, const GachaType& result) {
    const auto character = result.GetDesignCharacter();
    Fill::Text(info, label, result.GetName()).SetColor(character ? result.GetDesignFame()->_textColor : Color{});
    for (auto* sign : info.Child("Attribute").Children())
        sign->SetActive(character && sign->Name() == std::to_string(character->_attribute));
    Fill::Show(info, "New", result.IsNewCharacter());
}

void GachaResultPopup::AddGoods(SceneObject& effect, UIWidget& below, const GachaType& result) {
    TargetRenderQChanger::BuildTargetRenderQ(effect, below, 10);
    ItemCard::Add(effect.Child("ItemCardPosition"), result.Goods()).HideCount();  // the count is next to the name
    effect.SetActive(!result.IsCharacter());
}
