#include "client/stages/sweep/SweepReport.h"

#include "client/battle/BattleMissions.h"
#include "client/battle/BattleRequests.h"
#include "client/battle/windows/PopupLevelUp.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/BattleInfo.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/StageEntryWindow.h"
#include "client/stages/maps/MakeStage.h"
#include "client/stages/relics/PopupFxRelicSetComplete.h"
#include "client/stages/sweep/PopupStageInfo_Sweep.h"
#include "client/stages/sweep/PopupStageInfo_SweepResult.h"

SweepReport::SweepReport(Row<DesignStageData> designStage)
    : designStage(designStage), beforeTeamLevel(Global::Instance()._User.TeamLevel()), _sweepsBefore(SweepsToday()) {}

int SweepReport::SweepsToday() const {
    auto* record = StageManager::Instance().GetStage(*designStage);
    return record ? record->DailySweepCount() : 0;
}

void SweepReport::Take(WWWBattleStage& request) {
    BattleStageAck& ack = request.GetAck();
    const int asked = request.GetReq()._sweepCount, rise = SweepsToday() - _sweepsBefore;
    runs = rise >= 1 && rise <= asked ? rise : asked;  // midnight may have reset the daily count
    Store(ack);
    isRandomHotTime = ack.MergeRandomHotTime();
    isSpecificHotTime = ack.MergeSpecificHotTime();
    BattleMissions::CountReport(*designStage, ack, runs);

    StageManager::Instance()._returnStageId = StageId::None;
    MakeStage::RedrawShown(*designStage);
    StageEntryWindow::RefreshOpen();
    PopupManager::Instance().Close<PopupStageInfo_Sweep>();
    ShowCompletedRelic();
    PopupManager::Instance().Show<PopupStageInfo_SweepResult>()->InitPopup(*this, ack);
}

void SweepReport::Store(const BattleStageAck& ack) {
    AddToInventory(ack._items, ack._itemMoneys);
    auto note = [this](const Item& item) {
        const int64_t spent = item._prevCount - item._count;
        if (spent <= 0) return;
        if (item._designId == designStage->_needItemType)
            useAP += spent;
        else if (BattleInfo::Instance().IsUseItem(item._designId))
            useInGameItem[item._designId] = spent;
    };
    for (auto& item : ack._items) note(*item);
    for (auto& money : ack._itemMoneys) note(*money);
}

void SweepReport::ShowCompletedRelic() const {
    const int relicId = std::exchange(StageManager::Instance()._activeRelic, 0);
    if (relicId <= 0) return;
    auto& popups = PopupManager::Instance();
    const bool isLevelUp = popups.IsOpenPopup<PopupLevelUp>();  // from the same response, so not seen by the player yet
    popups.CloseAllPopup();
    popups.Show<PopupFxRelicSetComplete>()->InitPopup(designStage->_worldId, relicId);
    if (isLevelUp) popups.Show<PopupLevelUp>()->InitPopup(Global::Instance()._User._exp);
    GlobalMenu::Instance().UpdateRelicInfo();
}
