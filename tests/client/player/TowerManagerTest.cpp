#include "client/player/belongings/TowerManager.h"
#include "support/TablesFixture.h"

namespace {

using Type = TowerSkill::SkillType;
using TowerManagerTest = TablesFixture;

TEST_F(TowerManagerTest, OneSkillOfEachTypeIsOwnedAndOneIsDeployed) {
    TowerManager manager;
    manager.SetDeployTowerSkill(7);
    EXPECT_FALSE(manager.GetDeployTowerSkill());

    manager._towerSkillList = {{7, Type::Arrow, 1}, {8, Type::Barrier, 3}};
    manager.SetDeployTowerSkill(8);
    EXPECT_EQ(manager.GetDeployTowerSkill()->_type, Type::Barrier);
    manager.UpdateTowerSkill({8, Type::Barrier, 4});
    EXPECT_EQ(manager.GetDeployTowerSkill()->_level, 4);
    manager.UpdateTowerSkill({0, Type::Arrow, 9});
    EXPECT_EQ(manager.GetTowerSkill(Type::Arrow)->_level, 1) << "not owned";
    EXPECT_EQ(manager._towerSkillList.size(), 2);
    EXPECT_FALSE(manager.GetTowerSkill(Type::Money));

    manager.SetDeployTowerSkill(99);
    EXPECT_FALSE(manager.GetDeployTowerSkill());
}

TEST_F(TowerManagerTest, FindsTheRowsOfTheCurrentAndNextLevel) {
    Load({{"tower", "<t id='1' type='1' level='1'/><t id='2' type='1' level='2'/>"},
          {"towerSkill", "<s id='5' type='4'/>"},
          {"towerSkillLevel", "<l id='51' skillType='4' level='1'/><l id='52' skillType='4' level='2'/>"}});
    EXPECT_FALSE(Tower().GetDesignTower()) << "before the server has sent it";
    const Tower tower{1, 1, 2};
    EXPECT_EQ(tower.GetDesignTower()->_id, 2);
    EXPECT_FALSE(tower.GetDesignTowerNextLevel());

    const auto skill = TowerSkill::EmptyBuild(Type::Tornado);
    EXPECT_EQ(skill.GetDesignTowerSkill()->_id, 5);
    EXPECT_EQ(skill.GetDesignTowerSkillLevel()->_id, 51);
    EXPECT_EQ(skill.GetDesignTowerNextLevel()->_id, 52);
}

}  // namespace
