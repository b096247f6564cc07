#include "client/battle/windows/PopupBattleEnd.h"

#include "client/battle/BattleRequests.h"
#include "client/battle/field/BattleCalcData.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/windows/PopupBattleResult.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"

namespace {

constexpr float patience = 3;

}  // namespace

void PopupBattleEnd::InitPopup(BattleData& battleData) {
    _battleData = battleData;
    if (battleData._battleType == BattleData::BattleType::Stage) SendReport();
    Object().Child("Wait").SetActive(false);
    Object().Child("Close").SetActive(false);  // until the answer is in: nobody else would open the result
    Invoke(&PopupBattleEnd::ShowWait, patience);
}

void PopupBattleEnd::SendReport() {
    const BattleData& fight = *_battleData;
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

void PopupBattleEnd::WWWResult(WWWBattleStage& request) {
    if (request.IsAcked()) {
        PopupManager::Instance().Show<PopupBattleResult>()->InitPopup(request, *_battleData);
        PopupManager::Instance().Close(Object());
    } else if (!request.IsBuffOutOfDate()) {
        // The connection tells the player why.
        CancelInvoke(&PopupBattleEnd::ShowWait);
        Object().Child("Wait").SetActive(false);
        Object().Child("Close").SetActive(true);
    } else if (std::exchange(_isSentAgain, true)) {
        Leave();
    } else {
        Run(SendAgain());
    }
}

// Once the present hot times have been fetched.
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

// A battle without a result has no other way out.
void PopupBattleEnd::Leave() {
    PopupManager::Instance().Close(Object());
    SceneDirector::ChangeScene("Main");
}
