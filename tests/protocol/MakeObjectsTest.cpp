#include "protocol/owned/Character.h"
#include "protocol/owned/ItemMoney.h"
#include "support/TablesFixture.h"
#include "tables/battle/DesignEnemyPattern.h"
#include "tables/battle/DesignSkill.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignStage.h"

namespace {

using MakeObjectsTest = TablesFixture;

TEST_F(MakeObjectsTest, OnlyCurrencyRowsMakeItemMoney) {
    DesignItemData row;
    row._id = 31;
    EXPECT_FALSE(row.MakeItem());
    row._type = DesignItemData::Type::Normal;
    EXPECT_EQ(row.MakeItem()->_designId, 31);
    EXPECT_FALSE(dynamic_cast<ItemMoney*>(row.MakeItem().get()));
    row._type = DesignItemData::Type::Currency;
    EXPECT_TRUE(dynamic_cast<ItemMoney*>(row.MakeItem().get()));
}

TEST_F(MakeObjectsTest, CharactersAreMadeForDisplayAndForBattle) {
    Load({{"character", "<c id='101' skill='8,99' nation='4'/>"},
          {"characterNation", "<n id='4'/>"},
          {"characterGroup", "<g characterGroup='1' characterGroupId='2' characterId='101'/>"},
          {"skill", "<s id='3'/><s id='5'/><s id='8'/>"},
          {"stage", "<s id='1' characterGroup='1' addSkillId='5'/><s id='2' stage='2' characterGroup='3'/>"},
          {"enemyPattern", "<p id='1' enemyPatternId='7' characterGroupId='2' characterLevel='12' addSkillId='3'/>"}});
    auto shown = TableManager::Get<DesignCharacter>().GetData(101)->GetCharacter();
    EXPECT_EQ(shown->_equip, std::vector(6, false));
    EXPECT_EQ(shown->GetDesignCharacterNation()->_id, 4);

    auto& stages = TableManager::Get<DesignStage>();
    auto line = TableManager::Get<DesignEnemyPattern>().GetData(7).at(0);
    auto enemy = line->GetCharacter(*stages.GetData(1));
    EXPECT_FALSE(enemy->_isUser);
    EXPECT_EQ(enemy->_level, 12);
    std::vector<int> skills;
    for (auto& skill : enemy->GetSkillList()) skills.push_back(skill->_id);
    EXPECT_EQ(skills, (std::vector{8, 3, 5})) << "its own skills that exist, then the added ones";
    EXPECT_FALSE(line->GetCharacter(*stages.GetData(2))) << "no character has this role in this stage";
}

}  // namespace
