#include "protocol/requests/StageStatRecords.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

// These two look at the records of all players, where a stage's key is the id of its row.

namespace {

constexpr size_t listedRanks = 100;

void GetStageStat(Visit& visit, const StatGetStageReq&, StatGetStageAck& answer) {
    answer._totalUser = *visit.database.First<int64_t>("SELECT COUNT(*) FROM accounts");
    for (auto [stageId, players] : visit.database.All<std::pair<int, int64_t>>(
             "SELECT key, COUNT(*) FROM records WHERE kind = 'Stage' GROUP BY key"))
        if (auto row = TableManager::Get<DesignStage>().GetData(stageId))
            answer._list.push_back({row->_worldId, row->_stage, players, visit.now});
}

// Of two players who have come equally far, he who got there first is ahead.
void GetWorldRanking(Visit& visit, const GetWorldRankingReq& request, GetWorldRankingAck& answer) {
    RequireValid(TableManager::Get<DesignWorld>().GetData(request.worldId));
    // Beside MAX, SQLite takes the other columns from the row that has it.
    const auto players = visit.database.All<std::tuple<int, std::string, int>>(R"(
        SELECT userId, name, stage FROM accounts JOIN (
            SELECT userId, MAX(json ->> '_stage') AS stage, json ->> '_clearTime' AS clearTime FROM records
            WHERE kind = 'Stage' AND json ->> '_worldId' = ? GROUP BY userId
        ) ON userId = accounts.id ORDER BY stage DESC, clearTime, userId)",
                                                                               request.worldId);
    auto& result = answer.rankingResult;
    if (!players.empty()) result.rankings.emplace();
    int rank = 0;
    for (auto& [userId, name, stage] : players) {
        ++rank;
        if (result.rankings->size() < listedRanks) result.rankings->push_back({rank, name, stage});
        if (userId != visit.userId) continue;
        result.myRank = rank;
        result.myStage = stage;
    }
}

}  // namespace

void AddStageRequests(GameServer& server) {
    server.Add(GetStageStat);
    server.Add(GetWorldRanking);
}
