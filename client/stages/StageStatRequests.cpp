#include "client/stages/StageStatRequests.h"

#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/PopupStageInfo.h"

template class RequestOf<WWWStatGetStage, StatGetStageReq, StatGetStageAck>;
template class RequestOf<WWWGetWorldRanking, GetWorldRankingReq, GetWorldRankingAck>;

void WWWStatGetStage::Ack() {
    auto& ack = GetAck();
    StageManager::Instance().SetStageStat(ack._list, ack._totalUser);
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupStageInfo>()) popup->UpdateStageStat();
}
