#include "client/characters/PopupCharacter_UpgradeConfirm.h"

#include "base/text/TextFormat.h"
#include "client/cards/CheckConsume.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/characters/CharacterRequests.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "engine/widgets/UIWidget.h"
#include "rules/CharacterPrices.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"

namespace {

enum Text { upToLevel = 64011 };

void ShowGrade(SceneObject& side, const Character& character) {
    Fill::Sprite(side, "Grade", character.GetDesignCharacterGrade()->_sprite);
    Fill::Text(side, "MaxLevel",
               FormatText(TableManager::String(upToLevel), character.GetDesignCharacterUpgrade()->_maxLevel));
}

}  // namespace

void PopupCharacter_UpgradeConfirm::InitPopup(int64_t idx) {
    _character = Global::Instance()._inventory._char.Get(idx);
    const auto next = CharacterPrices::NextGrade(*_character);
    if (!next) return;
    SceneObject& stage = Object().Child("Stage");
    UIObjectCharacter::Add(stage.Child("Figure"), *_character, true, stage.Get<UIWidget>(), 2, "idle");

    auto raised = _character->Copy();
    ++raised->_grade;
    ShowGrade(Object().Child("Now"), *_character);
    ShowGrade(Object().Child("After"), *raised);
    _checkConsume = CheckConsume::Add(Object().Child("ItemCardPosition"), next->_needItem,
                                      CheckConsume::NeedItemDisplayType::NeedCount);
}

void PopupCharacter_UpgradeConfirm::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Sell") return GradeUp(button);
}

void PopupCharacter_UpgradeConfirm::GradeUp(UIButton& button) {
    if (!_checkConsume || _checkConsume->GetResult(true) == CheckConsume::Fail) return;
    auto& request = WebConnector::Instance().Add<WWWUpGradeCharacter>();
    request.GetReq()._char = _character;
    request.Req(button);
    PopupManager::Instance().Close(Object());
}
