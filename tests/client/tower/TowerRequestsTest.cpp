#include "client/tower/TowerRequests.h"

#include "client/player/Global.h"
#include "support/client/ConnectionFixture.h"

namespace {

using TowerRequestsTest = ConnectionFixture;

TEST_F(TowerRequestsTest, AResponseWithOnlyAMessageRaisesNoLevel) {
    Global& player = Global::Instance();
    player._towerManager._tower = {7, 1, 4};
    for (auto name : {"LevelUpTower", "LevelUpTowerSkill", "UpUpgrade"}) answers[name] = Frame(R"({"_result": 3})");
    WebConnector::Instance().Add<WWWLevelUpTower>().Req();
    WebConnector::Instance().Add<WWWLevelUpTowerSkill>().Req();
    WebConnector::Instance().Add<WWWUpUpgrade>().Req();
    Frame(30);

    EXPECT_EQ(Calls(), "LevelUpTower sent, LevelUpTowerSkill sent, UpUpgrade sent");
    EXPECT_EQ(player._towerManager._tower._level, 4);
    EXPECT_TRUE(player._towerManager._towerSkillList.empty());
    EXPECT_TRUE(player._upgrades.empty());
    EXPECT_EQ(log.problems, std::vector<std::string>());
}

}  // namespace
