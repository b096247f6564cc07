#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/StageStatRecords.h"

// Requests for how many players have cleared each stage, and for the ranking of a world.

class WWWStatGetStage : public RequestOf<WWWStatGetStage, StatGetStageReq, StatGetStageAck> {
protected:
    void Ack() override;
};

// The caller's callback passes the answered request to PopupRanking.
class WWWGetWorldRanking : public RequestOf<WWWGetWorldRanking, GetWorldRankingReq, GetWorldRankingAck> {};
