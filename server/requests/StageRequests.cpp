#include "protocol/requests/StageStatRecords.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

// Statistics and ranking of all players. Their tables are kept up to date by triggers; see Schema.cpp and Accounts.cpp.

namespace {

constexpr int listedRanks = 100;

void GetStageStat(Visit& visit, const StatGetStageReq&, StatGetStageAck& answer) {
    answer._totalUser = *visit.database.First<int64_t>("SELECT players FROM population");
    for (auto [stageId, players] :
         visit.database.All<std::pair<int, int64_t>>("SELECT stageId, players FROM stageClears WHERE players > 0"))
        if (auto row = TableManager::Get<DesignStage>().GetData(stageId))
            answer._list.push_back({row->_worldId, row->_stage, players, visit.now});
}

// Of two players who have come equally far, the one who got there first ranks higher.
void GetWorldRanking(Visit& visit, const GetWorldRankingReq& request, GetWorldRankingAck& answer) {
    RequireValid(TableManager::Get<DesignWorld>().GetData(request.worldId));
    Database& database = visit.database;
    auto& result = answer.rankingResult;
    for (auto& [name, stage] : database.All<std::pair<std::string, int>>(R"(
            SELECT name, stage FROM standings CROSS JOIN accounts ON userId = accounts.id
            WHERE worldId = ? ORDER BY stage DESC, clearTime, userId LIMIT ?)",
                                                                         request.worldId, listedRanks)) {
        if (!result.rankings) result.rankings.emplace();
        result.rankings->push_back({static_cast<int>(result.rankings->size()) + 1, name, stage});
    }

    const auto own = database.First<std::pair<int, int>>(R"(
        SELECT stage, 1
            + (SELECT COUNT(*) FROM standings WHERE worldId = own.worldId AND stage > own.stage)
            + (SELECT COUNT(*) FROM standings WHERE worldId = own.worldId AND stage = own.stage
                AND (clearTime, userId) < (own.clearTime, own.userId))
        FROM standings AS own WHERE userId = ? AND worldId = ?)",
                                                         visit.userId, request.worldId);
    if (own) std::tie(result.myStage, result.myRank) = *own;
}

}  // namespace

void AddStageRequests(GameServer& server) {
    server.Add(GetStageStat);
    server.Add(GetWorldRanking);
}
