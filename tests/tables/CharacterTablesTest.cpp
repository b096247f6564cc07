#include "base/time/Clock.h"
#include "support/TablesFixture.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignCollection.h"
#include "tables/characters/DesignSkin.h"

namespace {

int Id(auto row) {
    return row ? row->_id : 0;
}

class CharacterTablesTest : public TablesFixture {
protected:
    // Holds the game clock, which is nine hours ahead.
    static void SetNow(DateTime now) { Clock::Hold(now.AddHours(-9)); }
    ~CharacterTablesTest() override { Clock::Release(); }
};

TEST_F(CharacterTablesTest, Characters) {
    Load({{"character",
           "<a id='1' summonPrice='7' summonCooltime='1' rewardItemType='2,2,5' rewardItemValue='10,5' "
           "bookOpen='2024-05-01 10:00' groundPositionY='0' resource='bat' scale='0.5'/>"
           "<a id='2' bookOpen='2024/05/01 10:00' contentsFunctionType='4' contentsFunctionCondition='0' "
           "contentsFunctionValue='0.1'/>"
           "<a id='3'/>"
           "<a id='1' bookOpen='2090-01-01 00:00'/>"}});
    auto& characters = TableManager::Get<DesignCharacter>();
    auto row = characters.GetData(1);
    EXPECT_EQ(row->GetDefaultSummonPrice(), 3);
    EXPECT_EQ(row->GetDefaultSummonCoolTime(), 0);
    EXPECT_EQ(row->GetRewardList().size(), 2u);
    EXPECT_EQ(row->GetRewardDic(), (OrderedMap<int, int64_t>{{2, 15}}));
    EXPECT_EQ(row->_groundPositionY, 0);
    EXPECT_EQ(row->_resourceData._scale, 0.5f);
    EXPECT_EQ(row->_resourceData._uiScale, 1);
    EXPECT_EQ(characters.GetData(3)->_groundPositionY, 1);
    EXPECT_EQ(characters.GetData(3)->_toomData._scale, 1);

    SetNow({2024, 5, 1, 9, 59});
    EXPECT_EQ(characters.GetBookCount(), 2) << "one without a readable date, and the repeated row";
    SetNow({2024, 5, 1, 10});
    EXPECT_EQ(characters.GetBookCount(), 3);
}

TEST_F(CharacterTablesTest, Classes) {
    Load({{"characterFame", "<a id='2' textColor='255,0,0'/><a id='7'/>"},
          {"characterGroundType", "<a id='2' name='5'/>"},
          {"characterGroup",
           "<a characterGroup='1' characterGroupId='4' characterId='10'/>"
           "<a characterGroup='1' characterGroupId='4' characterId='11'/>"}});
    auto& fames = TableManager::Get<DesignCharacterFame>();
    EXPECT_EQ(fames.GetData(2)->_textColor, (Color{1, 0, 0, 1}));
    EXPECT_EQ(fames.GetData(7)->_textColor, Color());
    EXPECT_EQ(fames.GetData(2)->GetColor(), (Color{33 / 255.f, 192 / 255.f, 101 / 255.f, 1}));
    EXPECT_EQ(fames.GetData(7)->GetColor(), (Color{174 / 255.f, 174 / 255.f, 174 / 255.f, 1}));

    auto& grounds = TableManager::Get<DesignCharacterGroundType>();
    EXPECT_EQ(grounds.GetData(DesignCharacter::Data::GroundType::Air)->_name, 5);

    auto& groups = TableManager::Get<DesignCharacterGroup>();
    EXPECT_EQ(groups.GetData(1, 4)->_characterId, 10);
    EXPECT_FALSE(groups.GetData(1, 5));
    EXPECT_FALSE(groups.GetData(2, 4));
}

TEST_F(CharacterTablesTest, LevelsAndGrades) {
    Load({{"characterLevel",
           "<a id='1' type='1' grade='1' level='2' needItemType='1' needItemValue='50,9'/>"
           "<a id='2' type='1' grade='2' level='2'/><a id='3' type='1' grade='2' level='2'/>"},
          {"characterUpgrade",
           "<a id='1' type='1' grade='1' maxLevel='10'/><a id='2' type='1' grade='3' maxLevel='30'/>"
           "<a id='3' type='1' grade='2' maxLevel='20'/><a id='4' type='2' grade='5' maxLevel='50'/>"},
          {"characterGrade", "<a id='1'/><a id='2'/><a id='3'/><a id='4'/>"}});
    auto& levels = TableManager::Get<DesignCharacterLevel>();
    EXPECT_EQ(Id(levels.GetData(1, 2, 2)), 2);
    EXPECT_EQ(Id(levels.GetData(1, 3, 2)), 0);
    EXPECT_EQ(levels.GetData(1)->_needItem, (OrderedMap<int, int64_t>{{1, 50}}));

    auto& grades = TableManager::Get<DesignCharacterUpgrade>();
    EXPECT_EQ(grades.GetData(1, 2)->GetNeedLevel(), 10);
    EXPECT_EQ(grades.GetData(1, 1)->GetNeedLevel(), 0);
    struct {
        int type, count, maxLevel;
    } cases[] = {{1, 3, 30}, {2, 1, 1}, {9, 1, 1}};
    for (auto [type, count, maxLevel] : cases) {
        EXPECT_EQ(grades.GetMax(type), count) << type;
        EXPECT_EQ(grades.FindMaxLevel(type), maxLevel) << type;
    }
    std::pair<int, int> reached[] = {{10, 1}, {15, 3}, {31, 1}};
    for (auto [level, grade] : reached) EXPECT_EQ(grades.FindGrade(1, level), grade) << level;
}

TEST_F(CharacterTablesTest, Enchanting) {
    Load({{"characterEnchant",
           "<a id='1' type='1' enchantLevel='1' needItemType='5,5' needItemValue='1,2,3'/>"
           "<a id='2' type='1' enchantLevel='2'/>"}});
    auto& steps = TableManager::Get<DesignCharacterEnchant>();
    EXPECT_EQ(steps.GetMax(1), 2);
    EXPECT_EQ(steps.GetMax(2), 0);
    auto step = steps.GetData(1, 1);
    ASSERT_EQ(step->_needItemList.size(), 2u);
    EXPECT_EQ(step->_needItemList[1]._count, 2);
    EXPECT_EQ(step->_contentsFunctionValue, 1);
    EXPECT_EQ(LoadError({{"characterEnchant", "<a id='3' needItemType='5,6' needItemValue='1'/>"}}),
              "DesignCharacterEnchant: row 3: needItemValue is shorter than needItemType");
}

TEST_F(CharacterTablesTest, Magic) {
    Load({{"characterMagic", "<a id='1' contentsFunctionType='4'/><a id='1'/>"},
          {"characterMagicPrice",
           "<a id='1' magicType='1' holdCount='2'/><a id='2' magicType='1' holdCount='0'/>"
           "<a id='3' magicType='1' holdCount='0'/>"}});
    EXPECT_EQ(TableManager::Get<DesignCharacterMagic>().GetMaxCount(), 1);
    EXPECT_EQ(TableManager::Get<DesignCharacterMagic>().GetData(1)->_contentsFunctionData._value, 1);
    auto& prices = TableManager::Get<DesignCharacterMagicPrice>();
    EXPECT_EQ(Id(prices.GetMagicTypeData(1, 0)), 2);
    EXPECT_EQ(Id(prices.GetMagicTypeData(1, 1)), 0);
    EXPECT_EQ(Id(prices.GetMagicTypeDataMaxHold(1)), 3);
    EXPECT_EQ(Id(prices.GetMagicTypeDataMaxHold(2)), 0);

    auto error = LoadError({{"characterMagicPrice", "<a id='5' needItemType='1,2' needItemValue='9'/>"}});
    EXPECT_NE(error.find("Wrong need item data count of a DesignCharacterMagicPrice.id=5, needItemTypeCount=2, "
                         "needItemValueCount=1"),
              error.npos)
        << error;
}

TEST_F(CharacterTablesTest, Skins) {
    Load({{"skin",
           "<a id='5' characterId='1' shopId='7' levelupType='1' sellStartDate='2025-01-01 00:00' "
           "sellEndDate='2025-01-31 23:59' openDate='2025-01-01 00:00'/>"
           "<a id='9' characterId='1' shopId='8' levelupType='2'/>"
           "<a id='8' characterId='2' openDate='soon'/>"
           "<a id='8' shopId='6'/>"},
          {"skinLevelup", "<a id='1' type='1' level='1'/>"}});
    auto& skins = TableManager::Get<DesignSkin>();
    EXPECT_EQ(skins.LastId(), 9);
    EXPECT_EQ(skins.GetLevelData(1).size(), 2u);
    EXPECT_EQ(Id(skins.GetLevelData(1, 2)), 9);
    EXPECT_TRUE(skins.GetLevelData(3).empty());

    SetNow({2025, 1, 31, 23, 59});
    EXPECT_EQ(Id(skins.GetActiveByShopId(7)), 5);
    EXPECT_EQ(Id(skins.GetActiveByShopId(6)), 0) << "a repeated row sells nothing";
    SetNow({2025, 1, 31, 23, 59, 1});
    EXPECT_EQ(Id(skins.GetActiveByShopId(7)), 0);
    EXPECT_EQ(Id(skins.GetActiveByShopId(8)), 9) << "always on sale";
    EXPECT_TRUE(skins.GetData(5)->IsOpen({2025, 1, 1}));
    for (int id : {8, 9}) EXPECT_FALSE(skins.GetData(id)->IsOpen({2090, 1, 1})) << id;

    auto& levels = TableManager::Get<DesignSkinLevelup>();
    EXPECT_EQ(Id(levels.GetLevelData(1, 1)), 1);
    EXPECT_EQ(Id(levels.GetLevelData(1, 2)), 0);
}

TEST_F(CharacterTablesTest, Collections) {
    Load({{"collection",
           "<a id='1' group='2' characterId='101,102' needGrade='3,1' rewardItemId='1' rewardItemValue='5000000000'/>"
           "<a id='2' group='1'/><a id='3' group='2'/><a id='1' group='2'/>"}});
    auto& collections = TableManager::Get<DesignCollection>();
    EXPECT_EQ(collections.GetData(1)->GetData(), (OrderedMap<int, int>{{101, 3}, {102, 1}}));
    EXPECT_EQ(collections.GetData(1)->GetRewards()[0]._count, 5'000'000'000);
    EXPECT_TRUE(collections.GetData(2)->GetRewards().empty());
    EXPECT_EQ(collections.FindGroupList(2).size(), 2u);
    EXPECT_TRUE(collections.FindGroupList(5).empty());

    std::pair<const char*, const char*> cases[] = {
        {"characterId='101,102' needGrade='3'", "load failed characterId needGrade count"},
        {"rewardItemId='1'", "load failed rewardItem rewardItemValue count"}};
    for (auto [columns, message] : cases)
        EXPECT_NE(LoadError({{"collection", fmt::format("<a id='1' {}/>", columns)}}).find(message), std::string::npos);
}

}  // namespace
