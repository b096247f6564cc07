#include "client/battle/windows/PopupBattleResult.h"

#include "client/battle/Battle.h"
#include "client/battle/BattleMissions.h"
#include "client/battle/BattleRequests.h"
#include "client/battle/RetryItems.h"
#include "client/battle/field/BattleCalcData.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/windows/PopupLevelUp.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/widgets/IncreaseGauge.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/gacha/results/PopupCharacterGatchaResult.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "client/stages/entry/StageEntry.h"
#include "client/stages/relics/PopupRelicItemGet.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

namespace {

enum Text { abusing = 46053 };

constexpr float revealDelay = 1, repeatDelay = 3;
constexpr float expRestTime = 0.3f;  // seconds the gauge takes for the rest after a level-up

}  // namespace

void PopupBattleResult::InitPopup(WWWBattleStage& request, BattleData& battleData) {
    BattleStageAck& ack = request.GetAck();
    battleData.RemoveVictoryResult();
    _buffGroupList = EventBuffManager::Instance().GetClientBuffGroupList({EventBuff::type::battle_ap_amount_down});
    _designStage = battleData._designStage;
    _isWin = ack._battleResult == BattleStageReq::Win;
    _isFirstClear = StageManager::Instance()._isFirstClear;

    const bool isHotTime = ack.MergeRandomHotTime();
    _isEventSpecificReward = ack.MergeSpecificHotTime();
    StoreRewards(ack);

    ShowOutcome();
    ShowButtons();
    ShowRewards(ack, isHotTime);
    Invoke(&PopupBattleResult::EndRandomReward, revealDelay);
    SoundManager::Instance().PlaySE(_isWin ? Sound::SE_BGOff___Battle_Win : Sound::SE_BGOff___Battle_Lose);
    if (!_isWin)
        PopupManager::Instance().Close<PopupStageRepeat>();
    else if (auto repeat = PopupManager::Instance().GetPopupScript<PopupStageRepeat>())
        repeat->MakeRoomForResult();
    ShowExp(ack, request.GetReq()._User._exp);

    BattleMissions::CountReport(*_designStage, ack, 1);
    BattleMissions::CountFight(*battleData._battleCalcData);
    MissionProgressManager::Instance().ReqNow();  // don't wait: the player may repeat the stage for hours
    if (ack._isAbusing) MsgBox::Instance().Show(MsgBox::MsgBox_One, abusing, {this, &PopupBattleResult::MoveAbusing});
}

void PopupBattleResult::StoreRewards(const BattleStageAck& ack) {
    auto& inventory = Global::Instance()._inventory;
    inventory.Add(ack._items);
    inventory.Add(ack._itemMoneys);
    StoreNewCharacters(ack._firstRewardCharacters);

    _firstRewardCharacters = ack._firstRewardCharacters;
    _firstRewards = ack._firstRewards;
    _specificRewardList = ItemReward::Summed(ack._specificRewardList);
    _isRewardDouble = ack._isRewardDouble;
    _relicItem = ack._isRelicGet ? ack._relicItem : 0;
    _relicItemGrade = ack._isRelicGet ? ack._relicItemGrade : 0;
}

bool PopupBattleResult::IsTrial() const {
    return _designStage->GetDesignWorld()->IsTrial();
}

int64_t PopupBattleResult::EntryCost() const {
    return StageEntry::Cost(*_designStage, _buffGroupList).value;
}

void PopupBattleResult::TeamLevelUp(int64_t exp) {
    PopupManager::Instance().Show<PopupLevelUp>()->InitPopup(exp, _increaseGauge.Get());
    _increaseGauge->SetDuration(expRestTime);
    ShowTeamLevel(exp);
}

void PopupBattleResult::EndExpIncrease() {
    _isExpIncrease = false;
    NextResult();
}

void PopupBattleResult::NextResult() {
    auto& popups = PopupManager::Instance();
    if (!_firstRewardCharacters.empty()) {
        auto popup = popups.Show<PopupCharacterGatchaResult>();
        popup->InitPopup({std::exchange(_firstRewardCharacters, {}).front()});
        return popup->ShowClearRewardLabel();
    }
    if (!_firstRewards.empty()) return popups.Show<PopupRelicItemGet>()->InitPopup(std::exchange(_firstRewards, {}));
    if (!IsTrial() && (_relicItem > 0 || !_specificRewardList.empty()))
        return popups.Show<PopupRelicItemGet>()->InitPopup(std::exchange(_relicItem, 0), _relicItemGrade,
                                                           std::exchange(_specificRewardList, {}),
                                                           _isEventSpecificReward, _isRewardDouble);
    if (std::exchange(_readyClose, true)) return;
    if (_isWin) Global::Instance().AddInterstitialCount();
    if (popups.IsOpenPopup<PopupStageRepeat>()) Invoke(&PopupBattleResult::StageRepeatAuto, repeatDelay);
}

void PopupBattleResult::StageRepeatAuto() {
    if (auto repeat = PopupManager::Instance().GetPopupScript<PopupStageRepeat>())
        repeat->Invoke(&PopupStageRepeat::Repeat, 0);
}

void PopupBattleResult::Message(UIButton& button) {
    if (!_isShowRewards || _isExpIncrease) return;
    if (!_readyClose) NextResult();
    if (!_readyClose) return;  // the tap has opened a reward window instead
    if (button.Name() == "Close") return GotoMain();
    if (button.Name() == "Retry") return Retry();
    if (button.Name() == "Next") return GotoNext();
}

void PopupBattleResult::GotoMain() {
    SoundManager::Instance().StopAllSE();
    SceneDirector::ChangeScene("Main");
}

void PopupBattleResult::GotoNext() {
    StageManager::Instance()._nextOpenStageId = StageId{_designStage->NextOpenStageId()};
    GotoMain();
}

void PopupBattleResult::Retry() {
    auto& boxes = MsgBox::Instance();
    if (!StageManager::Instance().IsActive(_designStage->_worldId, true)) {
        boxes.Show(MsgBox::MsgBox_One, StageEntry::worldClosed, {this, &PopupBattleResult::MoveWorldMap});
        return;
    }
    if (!StageEntry::CanPay(*_designStage, EntryCost())) return ShowNeedItemShop();

    const auto items = RetryItems::For(*_designStage, BattleInfo::Instance()._useRetryItem);
    _useItemList = items.held;
    if (items.missing.empty()) return GotoRetry();
    boxes.Show(MsgBox::MsgBox_Two, items.Question(), {this, &PopupBattleResult::AskRetry});
}

void PopupBattleResult::ShowNeedItemShop() {
    MsgBox::Instance().Show(MsgBox::MsgBox_Two, StageEntry::costIsShort, {this, &PopupBattleResult::NeedItemShop});
}

void PopupBattleResult::GotoRetry() {
    Battle::BeginAgain(_designStage->_id, _useItemList);
}

void PopupBattleResult::AskRetry(SceneObject& box, UIButton& button) {
    if (MsgBox::Instance().CloseAndCheckYes(box, button)) GotoRetry();
}

void PopupBattleResult::NeedItemShop(SceneObject& box, UIButton& button) {
    if (MsgBox::Instance().CloseAndCheckYes(box, button)) AutoCurrency::MoveShop(_designStage->_needItemType);
}

void PopupBattleResult::MoveWorldMap(SceneObject& box, UIButton&) {
    GotoMain();
    MsgBox::Instance().Close(box);
}

void PopupBattleResult::MoveAbusing(SceneObject& box, UIButton&) {
    SceneDirector::ChangeScene("Title", SceneDirector::LoadingType::FadeEffect);
    MsgBox::Instance().Close(box);
}
