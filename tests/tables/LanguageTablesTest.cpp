#include "support/LogLines.h"
#include "support/TablesFixture.h"
#include "tables/common/DesignGameConfig.h"
#include "tables/common/DesignLanguage.h"
#include "tables/common/DesignProhibitedWords.h"
#include "tables/common/DesignStandardTime.h"
#include "tables/shop/DesignTier.h"

namespace {

using enum SupportLanguage::Language;

class LanguageTablesTest : public TablesFixture {
protected:
    LanguageTablesTest() { Speak(English); }

    static void Speak(SupportLanguage::Language newLanguage) {
        language = newLanguage;
        TableManager::SetLanguages([] { return language; }, [] { return Hindi; });
    }
    static inline SupportLanguage::Language language;
};

TEST_F(LanguageTablesTest, TextsFallBackToEnglish) {
    Load({{"language",
           "<a id='1' english='lamp' korean='등불' german='Lampe' chinese_Simple='灯'/>"
           "<a id='2' german='nur'/>"
           "<a id='1' english='late'/>"},
          {"commonLanguage", "<a id='3' english='wait' korean='잠깐'/>"}});
    struct {
        SupportLanguage::Language language;
        const char* text;
    } cases[] = {{English, "lamp"}, {Korean, "등불"},  {German, "Lampe"}, {Chinese_Simple, "灯"},
                 {French, "lamp"},  {Unknown, "lamp"}, {{}, "lamp"}};
    for (auto& [language, text] : cases) {
        Speak(language);
        EXPECT_EQ(TableManager::String(1), text) << static_cast<int>(language);
    }
    Speak(German);
    EXPECT_EQ(TableManager::String(2), "nur");
    EXPECT_EQ(TableManager::String(3), "");
    EXPECT_EQ(TableManager::CommonString(3), "wait");
    EXPECT_EQ(TableManager::GetKorean(1), "등불");
    EXPECT_EQ(TableManager::GetKorean(2), "");
    EXPECT_EQ(TableManager::GetCommonKorean(3), "잠깐");

    Load({{"tier", "<a id='1' english='$1' hindi='₹80' korean='₩1,000'/><a id='2' english='$2'/>"}});
    EXPECT_EQ(TableManager::String(1), "") << "no texts are loaded";
    auto& tiers = TableManager::Get<DesignTier>();
    EXPECT_EQ(tiers.GetPrice(1), "₹80");
    EXPECT_EQ(tiers.GetPrice(2), "$2");
    EXPECT_EQ(tiers.GetPrice(3), "");
    EXPECT_EQ(tiers.GetPriceKorean(1), "₩1,000");
}

TEST_F(LanguageTablesTest, AFileMayHaveAnotherEncoding) {
    TableManager::SetSource([](std::string_view) {
        return std::vector<TableFile>{{"language",
                                       "<?xml version='1.0' encoding='iso-8859-1'?>"
                                       "<Root><a id='1' english='R\xf6schen'/></Root>"}};
    });
    TableManager::LoadData();
    EXPECT_EQ(TableManager::String(1), "Röschen");
}

TEST_F(LanguageTablesTest, SettingsFallBackToTheirDefault) {
    Load({{"gameConfig",
           "<a configName='half' configValue='2.5'/><a configName='half' configValue='9'/>"
           "<a configName='more' configValue='3.5'/><a configName='blanks' configValue=' 3 '/>"
           "<a configName='thousands' configValue='1,250'/><a configName='word' configValue='many'/>"
           "<a configName='empty' configValue=''/>"}});
    LogLines log;
    std::pair<const char*, int> cases[] = {{"half", 2},         {"more", 4},  {"blanks", 3},
                                           {"thousands", 1250}, {"word", -1}, {"empty", -1}};
    for (auto [key, value] : cases) EXPECT_EQ(TableManager::GameConfig(key, -1), value) << key;
    EXPECT_EQ(log.lines, std::vector<std::string>{"no Numberic word - int"});
    EXPECT_EQ(TableManager::GameConfig("blanks", "none"), " 3 ");
    EXPECT_EQ(TableManager::GameConfig("missing", "none"), "none");

    auto& table = TableManager::Get<DesignGameConfig>();
    EXPECT_EQ(table.GetGameConfigInt("blanks"), 3);
    EXPECT_EQ(table.GetGameConfigInt("half"), 0);
    EXPECT_EQ(table.GetGameConfigDecimal("half").ToString(), "2.5");
    EXPECT_EQ(table.GetGameConfigShort("missing"), 0);
}

TEST_F(LanguageTablesTest, TimesUseTheTimeZoneOfTheLanguage) {
    Load({{"language", "<a id='57519' english='yyyy/MM/dd HH:mm'/><a id='57520' english='from {0} to {1} {2}'/>"},
          {"standardTime",
           "<a id='1' language='Korean' utc='+9' interstitialFilter='2'/>"
           "<a id='2' language='KOREAN' utc='broken' interstitialFilter='1'/>"
           "<a id='3' language='english' utc='0' interstitialFilter='1'/>"
           "<a id='4' language='Portuguese' utc='-3:30' interstitialFilter='1'/>"
           "<a id='5' language='Portuguese' interstitialFilter='1'/>"
           "<a id='6' language='Hindi' utc=' +5:30 '/>"}});
    auto& table = TableManager::Get<DesignStandardTime>();
    DateTime nine(2024, 1, 5, 9);
    struct {
        SupportLanguage::Language language;
        const char* text;
    } cases[] = {{Korean, "2024/01/05 09:00 (UTC+9)"},
                 {English, "2024/01/05 00:00 (UTC)"},
                 {Portuguese, "2024/01/04 20:30 (UTC-3:30)"},
                 {Hindi, "2024/01/05 05:30 (UTC +5:30 )"},
                 {French, ""}};
    for (auto& [language, text] : cases) EXPECT_EQ(table.GetStandardTime(language, nine, true), text);
    EXPECT_EQ(table.GetStandardTime(English, nine, false), "2024/01/05 00:00 ");
    EXPECT_EQ(table.GetStandardTime(English, DateTime::MinValue, DateTime::MaxValue, false),
              "from 0001/01/01 00:00 to 9999/12/31 14:59 ");
    EXPECT_EQ(table._interstitialFilters, (std::vector{Korean, English, Portuguese}));

    EXPECT_EQ(LoadError({{"standardTime", "<a id='7' language='Thai' utc='7'/>"}}),
              "DesignStandardTime: row 7: _strUTCVariables.Length <= 1 ( id:7 )");
    for (const char* bad : {"utc='+7'", "language='Thai' utc='+x'", "language='Thai' utc='+99999999'"})
        EXPECT_NE(LoadError({{"standardTime", fmt::format("<a id='7' {}/>", bad)}}), "") << bad;
}

TEST_F(LanguageTablesTest, DetectsProhibitedWordsInNames) {
    // Matching the last pattern would take days, so the search gives up.
    Load(
        {{"prohibitedWords",
          "<a value='(broken'/><a value='bad'/><a value='^김.수$'/><a value='(x|x|x|x|x|x|x|x|x|x|x|x|x|x|x|x)*y'/>"}});
    auto& table = TableManager::Get<DesignProhibitedWords>();
    LogLines log;
    std::pair<const char*, bool> cases[] = {{"a badger", true},  {"Bad", false}, {"김철수", true},
                                            {"김철철수", false}, {"", false},    {"xxxxxxxxxx", false}};
    for (auto [name, isForbidden] : cases) EXPECT_EQ(table.CheckProhibitedWords(name), isForbidden) << name;
    EXPECT_EQ(log.Count("(broken"), 6);

    std::string list;
    for (int i = 0; i < 1000; ++i) list += fmt::format("word{}|", i);
    Load({{"prohibitedWords", "<a value='" + list + "bad'/>"}});
    EXPECT_TRUE(TableManager::Get<DesignProhibitedWords>().CheckProhibitedWords("a badger"));
}

}  // namespace
