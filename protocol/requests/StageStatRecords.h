#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "protocol/progress/StatGetStage.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

// Statistics about the progress of all players.

struct StatGetStageReq : ReqParam {
    std::vector<int> _worldIds, _stages;  // always sent empty, which means all stages

    MORE_FIELDS(ReqParam, _worldIds, _stages)
};

struct StatGetStageAck : AckParam {
    std::vector<StatGetStage> _list;
    int64_t _totalUser = 0;

    MORE_FIELDS(AckParam, _list, _totalUser)
};

struct WorldRanking {
    int rank = 0;
    std::string name;
    int stage = 0;  // the furthest stage cleared

    FIELDS(rank, name, stage)
};

struct WorldRankingResult {
    std::optional<std::vector<WorldRanking>> rankings;
    int myRank = 0;  // 0: not ranked
    int myStage = 0;

    FIELDS(rankings, myRank, myStage)
};

struct GetWorldRankingReq : ReqParam {
    int worldId = 0;

    MORE_FIELDS(ReqParam, worldId)
};

struct GetWorldRankingAck : AckParam {
    WorldRankingResult rankingResult;

    MORE_FIELDS(AckParam, rankingResult)
};
