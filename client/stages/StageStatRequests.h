#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/StageStatRecords.h"

// How far all players have come.

class WWWStatGetStage : public RequestOf<WWWStatGetStage, StatGetStageReq, StatGetStageAck> {
protected:
    void Ack() override;
};

// Who is called back hands it to PopupRanking.
class WWWGetWorldRanking : public RequestOf<WWWGetWorldRanking, GetWorldRankingReq, GetWorldRankingAck> {};
