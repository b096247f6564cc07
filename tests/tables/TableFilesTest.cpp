#include "support/LogLines.h"
#include "support/TablesFixture.h"

namespace {

class TableFilesTest : public TablesFixture {
protected:
    LogLines log;
};

TEST_F(TableFilesTest, FilesOfOneTableAreMergedAndMisspeltNamesAreLogged) {
    TableManager::SetLanguages([] { return SupportLanguage::Language::English; }, TableManager::GetLanguageOrg);
    Load({{"language-shop", "<a id='2' english='Buy'/>"},
          {"language", "<a id='1' english='OK'/>"},
          {"langauge", ""},
          {"start", ""}});
    EXPECT_EQ(TableManager::String(1), "OK");
    EXPECT_EQ(TableManager::String(2), "Buy");
    EXPECT_EQ(TableManager::String(3), "");
    EXPECT_EQ(log.lines, (std::vector<std::string>{"No table reads langauge.xml", "The text 3 is missing"}));
}

}  // namespace
