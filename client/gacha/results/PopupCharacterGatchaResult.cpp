#include "client/gacha/results/PopupCharacterGatchaResult.h"

#include "client/battle/windows/PopupBattleResult.h"
#include "client/cards/CheckConsume.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/GachaConsumeState.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/GachaRequests.h"
#include "client/gacha/GachaView.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"

namespace {

enum Text { find = 71013 };

constexpr float repeatDelay = 3;  // seconds until the window closes during repeated runs

}  // namespace

void PopupCharacterGatchaResult::InitPopup(std::vector<Shared<Character>> resultList) {
    if (resultList.empty()) return Close();
    _resultList.assign(resultList.begin() + 1, resultList.end());
    InitPopup({}, GachaType(*resultList.front()));
}

void PopupCharacterGatchaResult::InitPopup(Pull pull, const GachaType& result) {
    TakePull(std::move(pull));
    _result = result;

    SceneObject& stage = Object().Child("Show/Result");
    ShowName(stage.Child("Info"), "Label", _result);
    SceneObject& fame = Fill::Show(stage, "Info/Fame", bool(_result.GetDesignFame()));
    if (auto row = _result.GetDesignFame()) Fill::Sprite(fame, "Dots", row->_textSprite).FitPicture();
    ResManager::GetObject_Inst("Prefab/Gacha/", fmt::format("Light_{}", _result.Rarity()), stage.Child("Light"));
    if (!_result.IsNewCharacter())
        AddGoods(stage.Child("ItemChangeEffect"), stage.Child("Info/Label").Need<UILabel>(), _result);

    if (_result.IsCharacter()) return Reveal();
    Fill::Text(Object(), "Title", TableManager::String(find));
    stage.SetActive(true);
    OnBtnShow();
}

// Plays the clips on a child, because the popup's own object plays the clips that open and close the popup.
void PopupCharacterGatchaResult::Reveal() {
    SceneObject& show = Object().Child("Show");
    UIObjectCharacter::Add(show.Child("Result/PositionResult"), _result.GetDesignCharacter(), {}, true,
                           &show.Child("Result/Info/Label").Need<UILabel>(), 3, "victory");
    const auto clip = fmt::format("Ani_CharacterGachaResult_{}{}", _result.Rarity(), HasOneMore() ? "" : "_1");
    AnimationSequence::Add(show).PlaySequence({clip}, {this, &PopupCharacterGatchaResult::AnimationEnd});
    if (PopupManager::Instance().IsOpenPopup<PopupStageRepeat>())
        Invoke(&PopupCharacterGatchaResult::Next, repeatDelay);
}

void PopupCharacterGatchaResult::AnimationEnd(SceneObject& show) {
    if (_result._isReward)
        AnimationSequence::Add(show).PlaySequence({"Ani_CharacterGachaResult_ItemChange"},
                                                  {this, &PopupCharacterGatchaResult::AnimationRewardEnd});
    OnBtnShow();
}

void PopupCharacterGatchaResult::AnimationRewardEnd(SceneObject& show) {
    Fill::Text(show, "Result/Info/Label", _result.GoodsName());
}

void PopupCharacterGatchaResult::ShowClearRewardLabel() {
    Fill::Show(Object(), "Label_GetClearReward", true);
}

bool PopupCharacterGatchaResult::HasOneMore() const {
    return _gachaGroup && GachaManager::Instance().IsWithinLimit(*_gachaGroup, 1);
}

ItemReward PopupCharacterGatchaResult::CostOfOneMore() const {
    return GachaConsumeState::UpdateState(*_gachaGroup).GetData(0).CostOf(1);
}

void PopupCharacterGatchaResult::OnBtnShow() {
    const bool hasGrid = HasOneMore() || _pull.isStepLevelUp;
    Fill::Show(Object(), "Close1btn", !hasGrid);
    SceneObject& grid = Fill::Show(Object(), "ButtonGrid", hasGrid);
    Fill::Show(grid, "Onemore", !_pull.isStepLevelUp);
    UpdateItem();
    grid.Need<UIGrid>().Reposition();
    GachaManager::Instance().ShowAdditionalReward();
}

void PopupCharacterGatchaResult::UpdateItem() {
    if (_gachaGroup) GachaView::ShowPull(Object().Child("ButtonGrid/Onemore/BuyButton"), 1, CostOfOneMore());
}

void PopupCharacterGatchaResult::Message(UIButton& button) {
    if (ShowEventRewards()) return;
    if (button.Name() == "Close") return Finish();
    if (button.Name() == "Close1btn") return Next();
    if (button.Name() == "Onemore") return OneMore(button);
}

void PopupCharacterGatchaResult::OneMore(UIButton& button) {
    if (_isOneMore) return;
    const ItemReward cost = CostOfOneMore();
    if (!CheckConsume::CheckConsumeResult({{cost._itemId, cost._count}}))
        return AutoCurrency::ShowMoveShop(cost._itemId);
    if (!GachaManager::Instance().IsGachaBuy(*_gachaGroup, 1)) return;

    _isOneMore = true;
    auto& pull = WWWGachaCharacter::Add(*_gachaGroup, 1);
    pull.GetReq()._isItem = cost._itemId == _gachaGroup->_itemId;
    pull.Req(button);
}

void PopupCharacterGatchaResult::Next() {
    auto& popups = PopupManager::Instance();
    Close();
    if (!_resultList.empty()) return popups.Show<PopupCharacterGatchaResult>()->InitPopup(_resultList);
    if (auto battle = popups.GetPopupScript<PopupBattleResult>()) return battle->NextResult();
    SoundManager::Instance().ResumeSound();
}
