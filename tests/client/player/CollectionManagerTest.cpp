#include "client/player/belongings/CollectionManager.h"
#include "client/player/progress/StageManager.h"
#include "support/PlayerFixture.h"

namespace {

class CollectionManagerTest : public PlayerFixture {
protected:
    ~CollectionManagerTest() override { collections = {}; }

    CollectionManager& collections = CollectionManager::Instance();
};

TEST_F(CollectionManagerTest, ACollectionNeedsItsCharactersAtTheRightGrades) {
    Load({{"gameConfig", "<c configName='openMenu_Collection' configValue='3,45001,Collection'/>"},
          {"relicGroup", ""},
          {"collection",
           "<c id='1' characterId='1,2' needGrade='1,3' rewardContentsFunction='5' "
           "rewardContentsFunctionCondition='0' rewardContentsFunctionValue='0.1'/>"
           "<c id='2' characterId='3' needGrade='1'/>"}});
    AddCharacter(1);
    auto second = AddCharacter(2);
    second->_grade = 2;
    EXPECT_FALSE(collections.IsPossibleReward(1));
    second->_grade = 3;
    EXPECT_TRUE(collections.IsPossibleReward(1));

    EXPECT_FALSE(collections.IsRewardNew()) << "the menu is still closed";
    Stage stage;
    stage._worldId = 1;
    stage._stage = 3;
    StageManager::Instance().SetStage(stage);
    EXPECT_TRUE(collections.IsRewardNew());

    collections.SetList(1);
    collections.SetList(1);
    EXPECT_FALSE(collections.IsRewardNew());
    ASSERT_EQ(player.GetContentsFunctionList().size(), 1);
    EXPECT_EQ(player.GetContentsFunctionList()[0]._value, 0.1f) << "once";
    collections.SetList(std::vector{2, 99, 2});
    EXPECT_FALSE(collections.IsComplete(1));
    EXPECT_TRUE(player.GetContentsFunctionList().empty());
}

}  // namespace
