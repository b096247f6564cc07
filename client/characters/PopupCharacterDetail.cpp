#include "client/characters/PopupCharacterDetail.h"

#include "client/cards/CheckConsume.h"
#include "client/cards/CompCharacterInfo.h"
#include "client/cards/PriceTag.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/characters/CharacterHead.h"
#include "client/characters/CharacterRequests.h"
#include "client/characters/PopupCharacterSkin.h"
#include "client/characters/PopupCharacter_UpgradeConfirm.h"
#include "client/characters/enchant/PopupCharacterEnchant.h"
#include "client/characters/party/PopupPartySetting.h"
#include "client/characters/potential/PopupPotential.h"
#include "client/core/ResManager.h"
#include "client/developer/TestRequests.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIWidget.h"
#include "rules/CharacterPrices.h"

void PopupCharacterDetail::InitPopup(int64_t idx) {
    _characterIdx = idx;
    Fill::Show(Object(), "Skin/New", SkinManager::IsNew(0));
    Object().Child("Info").Need<CompCharacterInfo>().Init();
    UpdateEventBuff();
    Tutorial::AddTutorialTemplate(Tutorial::First_Character_Detail);
}

void PopupCharacterDetail::UpdateEventBuff() {
    _buffGroupList =
        EventBuffManager::Instance().GetClientBuffGroupList({EventBuff::type::character_levelUp_price_down});
    UpdateCharacter();
}

void PopupCharacterDetail::UpdateCharacter() {
    _character = Global::Instance()._inventory._char.Get(_characterIdx);
    UpdateDetail();
}

void PopupCharacterDetail::UpdateDetail() {
    auto& info = Object().Child("Info").Need<CompCharacterInfo>();
    info.Show(bool(_character));
    if (!_character) return;
    info.UpdateInfo(_character);
    ShowCharacterHead(Object(), *_character);
    Fill::Show(Object(), "Enchant/Enchant_Alarm", _character->IsEnchantAlarm());
    UpdateGrow();
}

void PopupCharacterDetail::UpdateGrow() {
    SceneObject& grow = Object().Child("Grow");
    Util::ActiveChild(grow, false);
    if (!_character->GetDesignCharacterUpgrade()) return;
    if (CharacterPrices::IsAtMaxLevel(*_character))
        Fill::Show(grow, CharacterPrices::NextGrade(*_character) ? "Grade" : "Max", true);
    else if (CharacterPrices::NextLevel(*_character))
        UpdateLevelPrice(Fill::Show(grow, "Level", true));
}

void PopupCharacterDetail::UpdateLevelPrice(SceneObject& level) {
    const auto price = CharacterPrices::LevelUp(*_character, _buffGroupList);
    Fill::Show(level, "HotTime", price && price->discount > 0);
    for (auto part : {"LevelUp/Icon", "LevelUp/Price", "LevelUp/Short", "Held"}) Fill::Show(level, part, bool(price));
    _checkConsume = CheckConsume::Add(level);
    if (price) _checkConsume->Init({{price->itemId, price->Count()}});
    Fill::Show(level, "Tutorial",
               Tutorial::CheckTutorialLevel(Tutorial::Character_LevelUp) &&
                   _checkConsume->GetResult(false) != CheckConsume::Fail);
    if (!price) return;
    ShowPrice(level.Child("LevelUp"), price->itemId, price->Count());
    level.Child("Held").Need<AutoCurrency>().SetCurrency(price->itemId);
}

void PopupCharacterDetail::ShowLevelUp() {
    // Update at once: the button works again, and must not offer the level that was just paid for.
    UpdateCharacter();
    SceneObject& effect =
        ResManager::GetObject_Inst("FxData/", "Prefab_LevelUpEffect", Object().Child("LevelUpEffect"));
    DrawAbove::Attach(effect, Object().Child("Fame").Need<UIWidget>(), 10);
    AnimationSequence::Add(effect).PlaySequence({"Ani_FxLevelUpEffect"});
}

void PopupCharacterDetail::Message(UIButton& button) {
    auto& popups = PopupManager::Instance();
    const std::string& name = button.Name();
    if (name == "Close") return popups.Close(Object());
    if (!_character) return;
    if (name == "LevelUp") return LevelUp(button);
    if (name == "GradeUp") return popups.Show<PopupCharacter_UpgradeConfirm>()->InitPopup(_characterIdx);
    if (name == "Party") return popups.Show<PopupPartySetting>()->InitPopup();
    if (name == "Enchant") return popups.Show<PopupCharacterEnchant>()->InitPopup(*_character);
    if (name == "Potential") return popups.Show<PopupPotential>()->InitPopup(_character);
    if (name == "Skin") return OpenSkins();
    if (name == "Delete") return Delete(button);
}

void PopupCharacterDetail::LevelUp(UIButton& button) {
    if (_checkConsume->GetResult(true) == CheckConsume::Fail) return;
    auto& request = WebConnector::Instance().Add<WWWUpLevelCharacter>();
    request.GetReq()._char = _character;
    for (auto& group : _buffGroupList) request.GetReq()._activeBuffGroup.push_back(*group);
    request.Req(button);
}

void PopupCharacterDetail::OpenSkins() {
    Fill::Show(Object(), "Skin/New", false);
    PopupManager::Instance().Show<PopupCharacterSkin>()->InitPopup();
}

void PopupCharacterDetail::Delete(UIButton& button) {
    auto& request = WebConnector::Instance().Add<WWWTestResetChar>();
    request.GetReq()._idx = _characterIdx;
    request.Req(button);
}
