#include "client/battle/windows/PopupBattleEnd.h"

#include "base/time/GameClock.h"
#include "client/battle/BattleRequests.h"
#include "client/battle/field/BattleCalcData.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/windows/PopupBattleResult.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/StageEntry.h"
#include "rules/Fights.h"

namespace {

constexpr float waitSignDelay = 3;

}  // namespace

void PopupBattleEnd::InitPopup(BattleData& battleData) {
    _battleData = battleData;
    Object().Child("Wait").SetActive(false);
    Object().Child("Close").SetActive(false);  // hidden until the response: only its handler opens the result
    Invoke(&PopupBattleEnd::ShowWait, waitSignDelay);
    if (battleData._battleType == BattleData::BattleType::Stage) SendReport();
}

void PopupBattleEnd::SendReport() {
    const BattleData& fight = *_battleData;
    if (!Fights::CanBeReported(StageManager::Instance(), fight._designStage->_worldId, Util::GetCurrentTime()))
        return SayWorldHasClosed();
    auto& info = BattleInfo::Instance();
    auto& request = WebConnector::Instance().Add<WWWBattleStage>();
    request.SetStage(*fight._designStage, info._battleCharacterList);
    auto& report = request.GetReq();
    report._battleResult = static_cast<int>(fight._result);
    report._battleTime = fight._enemySummon ? fight._enemySummon->GetTime() : 0;
    report._userSummonCount = fight._battleCalcData->GetValue(BattleCalcData::Type::SummonCount, 0);
    report._userMaximumDamage = fight._userMaximumDamage;
    report._useItem = info._useItem;
    request._callBack = {this, &PopupBattleEnd::WWWResult};
    request.Req();
}

// Called if the world closed more than an hour ago, for example because of a long pause. The server would reject the
// report, and that would end the session.
void PopupBattleEnd::SayWorldHasClosed() {
    CancelInvoke(&PopupBattleEnd::ShowWait);
    auto leave = [this](SceneObject& box, UIButton&) {
        MsgBox::Instance().Close(box);
        Leave();
    };
    MsgBox::Instance().Show(MsgBox::MsgBox_One, StageEntry::worldClosed, {this, leave});
}

void PopupBattleEnd::WWWResult(WWWBattleStage& request) {
    if (request.IsAcked()) {
        PopupManager::Instance().Show<PopupBattleResult>()->InitPopup(request, *_battleData);
        PopupManager::Instance().Close(Object());
    } else if (!request.IsBuffOutOfDate()) {
        // There is no result to show, so let the player leave. The connection code has usually told them the reason.
        CancelInvoke(&PopupBattleEnd::ShowWait);
        Object().Child("Wait").SetActive(false);
        Object().Child("Close").SetActive(true);
    } else if (std::exchange(_isSentAgain, true)) {
        Leave();
    } else {
        Run(SendAgain());
    }
}

// Waits until no request is under way, and then sends the report again. By then the current hot times have arrived.
Routine PopupBattleEnd::SendAgain() {
    do {
        co_await NextFrame{};
    } while (!WebConnector::GetClearState());
    SendReport();
}

void PopupBattleEnd::ShowWait() {
    Object().Child("Wait").SetActive(true);
}

void PopupBattleEnd::Message(UIButton&) {
    Leave();
}

// Without a result window, this is the only way out of the battle.
void PopupBattleEnd::Leave() {
    PopupManager::Instance().Close(Object());
    SceneDirector::ChangeScene("Main");
}
