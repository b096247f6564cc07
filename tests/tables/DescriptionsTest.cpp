#include "support/FakePlayerFacts.h"
#include "support/LogLines.h"
#include "support/TablesFixture.h"
#include "tables/common/DesignContentsFunction.h"
#include "tables/common/DesignCriteria.h"
#include "tables/shop/DesignItem.h"

namespace {

class DescriptionsTest : public TablesFixture {
protected:
    DescriptionsTest() {
        TableManager::SetLanguages([] { return SupportLanguage::Language::English; }, TableManager::GetLanguageOrg);
    }
    FakePlayerFacts player;
};

// Names that the descriptions refer to.
const std::vector<TableFile> names{
    {"item", "<a id='1' name='101'/>"},           {"characterFame", "<a id='3' name='102'/>"},
    {"character", "<a id='12' name='103'/>"},     {"world", "<a id='2' name='104'/>"},
    {"characterGrade", "<a id='4' name='105'/>"},
};

std::vector<TableFile> WithTexts(std::string texts, TableFile table) {
    auto files = names;
    files.push_back({"language",
                     "<a id='101' english='gold'/><a id='102' english='rare'/><a id='103' english='Maren'/>"
                     "<a id='104' english='the quay'/><a id='105' english='grade 4'/>" +
                         texts});
    files.push_back(std::move(table));
    return files;
}

TEST_F(DescriptionsTest, Goals) {
    player.gachaNames[7] = 102;
    struct {
        int type;
        const char* text;
        std::vector<int> conditions;
        const char* description;
    } cases[] = {
        {1, "Plain {text}", {1, 2}, "Plain {text}"},
        {1, "Reach level {0}", {30}, "Reach level 30"},  // the condition, not the value
        {1, "Hold {0:N0}", {3000}, "Hold 3,000"},
        {28, "{0:N0} of {item}", {3000, 1}, "3,000 of gold"},
        {41, "A {grade} hero", {4}, "A grade 4 hero"},
        {28, "Get {item}, more {item}", {1}, "Get gold, more gold"},
        {71, "{0} of {world}", {8, 2}, "8 of the quay"},
        // Conditions follow the order of the list in DesignCriteria.cpp, not that of the text.
        {71, "{world} of {item}", {1, 2}, "the quay of gold"},
        {94, "Raise {character} to level {0}", {12}, "Raise Maren to level 5"},
        {97, "{0} x {gacha}", {7}, "5 x rare"},
        {30, "{towerskill}.", {1}, "."},
        {73, "Own {character}", {99}, "Own "},
        {73, "{fame} {item} {world}", {3, 1}, ""},
    };
    for (auto& [type, text, conditions, description] : cases) {
        Load(WithTexts(fmt::format("<a id='1' english='{}'/>", text),
                       {"criteria", fmt::format("<a id='{}' description='1'/>", type)}));
        EXPECT_EQ(TableManager::GetCriteriaDesc({type, conditions, 5}), description) << text;
    }
    EXPECT_EQ(TableManager::GetCriteriaDesc({50, {}, 1}), "") << "a kind of goal without a row";

    Load({{"criteria", "<a id='5'/><a id='1'/><a id='5'/>"}});
    using Data = DesignCriteria::Data;
    EXPECT_EQ(TableManager::Get<DesignCriteria>().GetTypeList(),
              (std::vector{Data::Ads_Count, Data::Lv, Data::Ads_Count}));
}

TEST_F(DescriptionsTest, Modifiers) {
    LogLines log;
    Load(WithTexts("<a id='1' english='{0}'/><a id='2' english='{1} heroes: -{0}'/><a id='51006' english='careful'/>",
                   {"contentsFunction",
                    "<a id='7' description='1'/><a id='7' description='2'/>"
                    "<a id='8' functionTargetType='31' description='2'/>"}));
    EXPECT_EQ(log.Count("DesignContentsFunction - CalcData duplicate id: 7"), 1);

    struct {
        ContentsFunctionData data;
        const char* description;
    } cases[] = {{{7, 0, -0.1f, 5}, "0.1"},
                 {{8, 3, 0.25f, 0}, "rare heroes: -0.25"},
                 {{8, 4, 2, 0}, " heroes: -2"},
                 {{9, 0, 1, 0}, ""}};
    for (auto& [data, description] : cases) EXPECT_EQ(TableManager::GetContentsFunctionDesc(data), description);
    EXPECT_EQ(TableManager::GetContentsFunctionDesc({{9, 0, 1, 0}, {7, 0, 1, 0}, {9, 0, 1, 0}, {7, 0, 2, 0}}),
              "1\n\n2");

    struct Hero {
        int _enchantLevel;
    } plain{0}, enchanted{2};
    EXPECT_EQ(TableManager::MaterialAlertMsg(std::vector{&plain, &enchanted}), "careful");
    EXPECT_EQ(TableManager::MaterialAlertMsg(std::vector{&plain}), "");
}

TEST_F(DescriptionsTest, ItemEffects) {
    auto files =
        WithTexts("<a id='1' english='{0:P0} more'/><a id='2' english='+{0:N0}'/><a id='3' english='{0} harder'/>",
                  {"contentsFunction", "<a id='7' description='3'/>"});
    files[0] = {
        "item",
        "<a id='1'/><a id='2' effect='2' useFunctionType='1' useFunctionCondition='50'/>"
        "<a id='3' useFunctionType='3' useFunctionValue='9'/><a id='4' useFunctionType='3' useFunctionValue='10'/>"
        "<a id='11' effect='1' useFunctionType='11'/><a id='16' effect='1' useFunctionType='16'/>"};
    files.push_back({"skin",
                     "<a id='9' contentsFunctionType='7,7' contentsFunctionCondition='0,0' "
                     "contentsFunctionValue='0.5,0.25' contentsFunctionPlusValue='0,0'/>"});
    Load(files);
    for (auto& [id, effect] :
         {std::pair(1, ""), {2, "+50"}, {3, "0.5 harder\n0.25 harder"}, {4, ""}, {11, "50% more"}, {16, "100% more"}})
        EXPECT_EQ(TableManager::Get<DesignItem>().GetData(id)->GetEffect(), effect) << id;
}

}  // namespace
