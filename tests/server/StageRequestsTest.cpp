#include "protocol/requests/StageStatRecords.h"
#include "protocol/requests/TestRecords.h"
#include "support/server/ServerFixture.h"

namespace {

class StageRequestsTest : public ServerFixture {
protected:
    // Clears all stages up to this one as this player, a minute after the previous call.
    void Play(const std::string& name, int worldId, int stage) {
        client.Login(name);
        ChangeNameReq naming;
        naming._userName = name;
        client.Ask<ChangeNameAck>(naming);
        TestClearStageReq request;
        request._worldId = worldId, request._stage = stage, request._time = _time = _time.AddMinutes(1);
        client.Ask<TestClearStageAck>(request);
    }
    GetWorldRankingAck Ranking(int worldId) {
        GetWorldRankingReq request;
        request.worldId = worldId;
        return client.Ask<GetWorldRankingAck>(request);
    }

private:
    DateTime _time{2024, 1, 2};
};

TEST_F(StageRequestsTest, TheFurthestPlayerLeadsAndTiesGoToTheEarlierOne) {
    EXPECT_FALSE(Ranking(11).rankingResult.rankings);
    EXPECT_EQ(Ranking(999)._result, AckParam::STATE_ERROR);

    Play("Late", 11, 1);
    Play("Early", 11, 9);
    Play("Late", 11, 9);
    Play("Best", 11, 10);
    Play("Elsewhere", 1, 20);
    auto result = Ranking(11).rankingResult;
    std::string listed;
    for (auto& [rank, name, stage] : result.rankings.value())
        listed += std::to_string(rank) + " " + name + " " + std::to_string(stage) + ", ";
    EXPECT_EQ(listed, "1 Best 10, 2 Early 9, 3 Late 9, ");
    EXPECT_EQ(result.myRank, 0);

    for (int i = 0; i < 99; ++i) Play("Player" + std::to_string(i), 11, 2);
    result = Ranking(11).rankingResult;
    EXPECT_EQ(result.rankings->size(), 100);
    EXPECT_EQ(result.myRank, 102) << "the rank is known even below the list";
    EXPECT_EQ(result.myStage, 2);
}

TEST_F(StageRequestsTest, ADeletedAccountLeavesTheRankingAndStatistics) {
    Play("Stays", 11, 1);
    Play("Goes", 11, 3);
    ASSERT_EQ(client.Ask<AckParam>(ResetAccountReq())._result, AckParam::STATE_SUCCESS);
    client.Login("Stays");
    const auto result = Ranking(11).rankingResult;
    EXPECT_EQ(result.rankings.value().size(), 1);
    EXPECT_EQ(result.myRank, 1);
    const auto counts = client.Ask<StatGetStageAck>(StatGetStageReq())._list;
    ASSERT_EQ(counts.size(), 1);
    EXPECT_EQ(counts[0]._clearCount, 1);
}

TEST_F(StageRequestsTest, StatisticsCountPlayersPerStageNumber) {
    Play("One", 2, 1);
    Play("Two", 2, 2);
    auto answer = client.Ask<StatGetStageAck>(StatGetStageReq());
    EXPECT_EQ(answer._totalUser, 3);
    std::vector<std::tuple<int, int, int64_t>> counts;
    for (auto& stat : answer._list) counts.emplace_back(stat._worldId, stat._stageId, stat._clearCount);
    EXPECT_EQ(counts, (decltype(counts){{2, 1, 2}, {2, 2, 1}}));
}

}  // namespace
