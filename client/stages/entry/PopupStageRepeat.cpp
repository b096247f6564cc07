#include "client/stages/entry/PopupStageRepeat.h"

#include "base/text/TextFormat.h"
#include "client/battle/Battle.h"
#include "client/battle/RetryItems.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/windows/PopupBattleResult.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/StageEntry.h"
#include "engine/controls/UIDragScrollView.h"
#include "tables/TableManager.h"

namespace {

enum Text { advancing = 46117, runOf = 50812 };

constexpr int middleSlot = 2;

Ref<PopupBattleResult> Result() {
    return PopupManager::Instance().GetPopupScript<PopupBattleResult>();
}

}  // namespace

void PopupStageRepeat::InitPopup(Battle& battle, BattleData& battleData) {
    _battle = battle;
    _battleData = battleData;
    auto& info = BattleInfo::Instance();
    _chain = {info._repeatCount,     info._maxRepeatCount, info._isRelicSilverStop,
              info._isRelicGoldStop, info._isAutoAdvance,  info._isAutoRelicUpgrade};

    const int run = info._maxRepeatCount - info._repeatCount + 1;
    if (info._isAutoAdvance)
        Fill::Text(Object(), "Label", advancing);
    else
        Fill::Text(Object(), "Label", FormatText(TableManager::String(runOf), info._maxRepeatCount, run));
    Object().Child("Drag").Need<UIDragScrollView>().scrollView = battleData.GetScrollView();
    UpdateStageInfo();
}

void PopupStageRepeat::UpdateStageInfo() {
    const DesignStageData& fought = *_battleData->_designStage;
    const bool hasNeighbours = fought.GetDesignWorld()->_worldType == DesignWorldData::WorldType::Normal;
    int ahead = -middleSlot;
    for (auto* slot : Object().Child("StageInfo/Info").Children()) {
        auto row = TableManager::Get<DesignStage>().GetStage(fought._worldId, fought.Number() + ahead);
        slot->SetActive(row && (hasNeighbours || ahead == 0));
        ++ahead;
        if (!row) continue;
        Fill::Text(*slot, "Info/StageTxt", std::to_string(row->_stageNameTxt));
        Fill::Show(*slot, "10xStage", row->_stageNameTxt % 10 == 0);
    }
}

void PopupStageRepeat::MakeRoomForResult() {
    for (auto part : {"Board", "Label", "StageInfo"}) Fill::Show(Object(), part, false);
    Fill::Show(Object(), "LowBoard", true);
}

void PopupStageRepeat::Repeat() {
    auto target = _battleData->_designStage;
    if (_chain.isAutoAdvance) target = TableManager::Get<DesignStage>().GetData(target->NextOpenStageId());
    if (!target || !MayStart(*target)) return PopupManager::Instance().Close(Object());

    auto& chosen = BattleInfo::Instance()._useItem;
    const RetryItems items = RetryItems::For(*target, chosen);
    if (items.missing.empty()) return _chain.Start(target->_id, _chain.isAutoAdvance ? items.held : chosen);

    // This window is gone by the time the player answers, so the callback gets copies of what it needs.
    auto askNext = [chain = _chain, stageId = target->_id, held = items.held](SceneObject& box, UIButton& button) {
        if (MsgBox::Instance().CloseAndCheckYes(box, button)) chain.Start(stageId, held);
    };
    if (_chain.isAutoAdvance)
        MsgBox::Instance().Show(MsgBox::MsgBox_Two, items.Question(), {_battle.Get(), askNext});
    else if (auto result = Result())
        result->Invoke(&PopupBattleResult::Retry, 0.1f);
    PopupManager::Instance().Close(Object());
}

bool PopupStageRepeat::MayStart(const DesignStageData& target) const {
    if (!StageManager::Instance().IsActive(target._worldId, true)) return false;
    const int64_t cost = StageEntry::Cost(target, StageEntry::HotTimes()).value;
    if (!StageEntry::CanPay(target, cost)) {
        if (auto result = Result()) result->ShowNeedItemShop();
        return false;
    }
    if (!StageEntry::HasRunsLeft(target, cost)) return false;
    return !_chain.isAutoAdvance || !(StageEntry::CheckStartCondition(target) || StageEntry::CheckTryCondition(target));
}

// BattleInfo can still be changed after BeginAgain: the battle scene only reads it once it has loaded.
void PopupStageRepeat::Chain::Start(int stageId, std::vector<int> items) const {
    Battle::BeginAgain(stageId, std::move(items));
    auto& info = BattleInfo::Instance();
    if (isAutoAdvance) {
        info._isAutoAdvance = true;
        info._isAutoRelicUpgrade = isAutoRelicUpgrade;
        return;
    }
    info._repeatCount = repeatCount - 1;
    info._maxRepeatCount = maxRepeatCount;
    info._isRelicSilverStop = isRelicSilverStop;
    info._isRelicGoldStop = isRelicGoldStop;
}

void PopupStageRepeat::Message(UIButton& button) {
    if (button.Name() == "Close") return Stop();
    if (button.Name() == "Pause") return _battle->ShowGamePause();
    if (button.Name() == "StoneLevelUp" && _battleData->_isPlay) _battleData->StoneLevelUp();
}

void PopupStageRepeat::Stop() {
    BattleInfo::Instance()._repeatCount = 0;
    BattleInfo::Instance()._isAutoRelicUpgrade = false;
    if (_chain.isAutoAdvance) _battle->SetAutoNextStage();
    PopupManager::Instance().Close(Object());
}
