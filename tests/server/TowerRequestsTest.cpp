#include "protocol/requests/TowerRecords.h"
#include "support/server/ServerFixture.h"

namespace {

using enum AckParam::STATE;
using enum DesignTowerSkillData::SkillType;

constexpr int gold = 1, bricks = 151, lenses = 152, gears = 161;

class TowerRequestsTest : public ServerFixture {
protected:
    TowerRequestsTest() {
        for (int itemId : {gold, bricks, lenses, gears}) SetCount(itemId, 100'000);
    }

    int64_t Spent(int itemId) { return 100'000 - Count(itemId); }
    void SetLevels(int64_t teamExp, int towerLevel) {
        WithPlayer([=](Player& player) {
            player.SetExp(teamExp);
            player.Put(0, Tower{1, 1, towerLevel});
        });
    }

    AckParam::STATE RaiseTower(int level, LevelUpTowerReq request = {}) {
        request._level = level;
        return client.Ask<LevelUpTowerAck>(request)._result;
    }
    AckParam::STATE RaiseSkill(TowerSkill::SkillType type, int level) {
        LevelUpTowerSkillReq request;
        request._type = type;
        request._level = level;
        return client.Ask<LevelUpTowerSkillAck>(request)._result;
    }
    DeployTowerSkillAck Deploy(TowerSkill::SkillType type) {
        DeployTowerSkillReq request;
        request._type = type;
        return client.Ask<DeployTowerSkillAck>(request);
    }
    AckParam::STATE Upgrade(int designId, int level) {
        UpUpgradeReq request;
        request._data = {._designId = designId, ._level = level};
        return client.Ask<UpUpgradeAck>(request)._result;
    }
};

TEST_F(TowerRequestsTest, ATowerLevelCostsThePriceOfItsCurrentRow) {
    EXPECT_EQ(RaiseTower(1), STATE_SUCCESS);
    EXPECT_EQ(std::pair(Spent(gold), Spent(bricks)), std::pair(300L, 5L));
    EXPECT_EQ(RaiseTower(2), STATE_NOT_SYNC) << "the team level is too low";
    SetLevels(99'999, 2);
    EXPECT_EQ(RaiseTower(1), STATE_NOT_SYNC) << "a second tap on the same button";
    SetCount(bricks, 9);
    EXPECT_EQ(RaiseTower(2), STATE_NOT_ENOUGH);
    SetLevels(99'999, 10);
    EXPECT_EQ(RaiseTower(10), STATE_NOT_SYNC);
    EXPECT_EQ(Spent(gold), 300);
}

TEST_F(TowerRequestsTest, AHotTimeLowersThePriceOnlyWhileItRuns) {
    LevelUpTowerReq request;
    request._activeBuffGroup.emplace_back()._groupId = 3;
    EXPECT_EQ(RaiseTower(1, request), STATE_EVENT_BUFF_NOT_SYNC);
    request._time = DateTime(2024, 1, 3);
    EXPECT_EQ(RaiseTower(1, request), STATE_SUCCESS);
    EXPECT_EQ(std::pair(Spent(gold), Spent(bricks)), std::pair(240L, 4L));
}

TEST_F(TowerRequestsTest, SkillsNeedATowerLevelAndCostThePriceOfTheirNextRow) {
    EXPECT_EQ(RaiseSkill(Arrow, 1), STATE_SUCCESS);
    EXPECT_EQ(std::pair(Spent(gold), Spent(lenses)), std::pair(800L, 4L));
    EXPECT_EQ(RaiseSkill(Arrow, 2), STATE_NOT_SYNC);
    EXPECT_EQ(RaiseSkill(Barrier, 1), STATE_NOT_SYNC);
    EXPECT_EQ(Deploy(Barrier)._result, STATE_NOT_SYNC);
    EXPECT_EQ(Deploy(TowerSkill::SkillType{77})._result, STATE_ERROR);

    SetLevels(0, 5);
    EXPECT_EQ(RaiseSkill(Arrow, 1), STATE_NOT_SYNC) << "a second tap on the same button";
    EXPECT_EQ(RaiseSkill(Barrier, 1), STATE_SUCCESS) << "a skill that the player doesn't own has level 1";
    const TowerSkill deployed = Deploy(Explosion)._towerSkill;
    const auto tower = client.Ask<GetTowerAck>(GetTowerReq());
    EXPECT_EQ(tower._towerSkillList.size(), 3u);
    EXPECT_EQ(tower._deploySkill_idx, deployed._idx);
    EXPECT_EQ(deployed._level, 1);
}

TEST_F(TowerRequestsTest, UpgradesAreLimitedByTheTeamLevelAndTheirRows) {
    EXPECT_EQ(Upgrade(99, 0), STATE_ERROR);
    EXPECT_EQ(Upgrade(2, 0), STATE_NOT_SYNC) << "it is locked";
    EXPECT_EQ(Upgrade(1, 0), STATE_SUCCESS);
    EXPECT_EQ(std::pair(Spent(gold), Spent(gears)), std::pair(150L, 1L));
    EXPECT_EQ(Upgrade(1, 1), STATE_NOT_SYNC);

    SetLevels(99'999, 1);
    EXPECT_EQ(Upgrade(1, 0), STATE_NOT_SYNC) << "a second tap on the same button";
    for (int level = 1; level < 10; ++level) EXPECT_EQ(Upgrade(1, level), STATE_SUCCESS);
    EXPECT_EQ(Upgrade(1, 10), STATE_NOT_SYNC);
    EXPECT_EQ(client.Ask<GetUpgradeAck>(GetUpgradeReq())._data.at(0)._level, 10);
}

}  // namespace
