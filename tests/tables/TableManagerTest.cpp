#include <map>
#include "tables/TableManager.h"

#include <gtest/gtest.h>

namespace {

struct DesignLampData {
    int _id = 0;
    std::string _name;
    float _light = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        f("name", self._name);
        f("light", self._light);
    }
};
class DesignLamp : public Table<DesignLampData> {
protected:
    bool CheckRow(Data& row) override {
        if (row._light < 0) throw std::invalid_argument("too dark");
        return true;
    }
};

class DesignOil : public Table<DesignLampData> {
public:
    void GlobalCalcData() override { lamps = TableManager::Get<DesignLamp>()._data.size(); }
    size_t lamps = 0;
};

}  // namespace

MAKE_TABLE(DesignLamp)
MAKE_TABLE(DesignOil)

namespace {

class TableManagerTest : public testing::Test {
protected:
    TableManagerTest() {
        TableManager::Add<DesignLamp>();
        TableManager::Add<DesignOil>();
        TableManager::SetSource([this](std::string_view folder) { return files[std::string(folder)]; });
    }
    ~TableManagerTest() override {
        TableManager::ClearData();
        TableManager::ClearData();
    }

    std::map<std::string, std::vector<TableFile>> files;
};

TEST_F(TableManagerTest, LoadingPhasesFillAndReplaceTables) {
    files["Common/Xml/"] = {{"lamp", "<Root><a id='1' name='old'/></Root>"}, {"notes", "no table"}};
    files["XmlConvert/"] = {{"oil", "<Root/>"},
                            {"Lamp", "<Root><a id='1' name='new'/><b id='2'/><c id='1' name='late'/></Root>"}};
    EXPECT_EQ(TableManager::Find<DesignLamp>(), nullptr);
    EXPECT_THROW(TableManager::Get<DesignLamp>(), std::logic_error);

    TableManager::LoadCommonData();
    auto old = TableManager::Get<DesignLamp>().GetData(1);
    TableManager::LoadData();
    auto& lamps = TableManager::Get<DesignLamp>();
    EXPECT_EQ(old->_name, "old");
    EXPECT_EQ(lamps.GetData(1)->_name, "new");
    EXPECT_EQ(lamps.GetData(2)->_light, 1);
    EXPECT_FALSE(lamps.GetData(3));
    EXPECT_THROW(lamps.GetData(3)->_name, std::logic_error);
    EXPECT_EQ(TableManager::Get<DesignOil>().lamps, 3u);
    EXPECT_TRUE(TableManager::IsLoaded());

    TableManager::ClearData();
    EXPECT_FALSE(TableManager::IsLoaded());
    EXPECT_EQ(TableManager::Find<DesignLamp>(), nullptr);
    EXPECT_EQ(old->_name, "old");
}

TEST_F(TableManagerTest, ABadFileStopsTheLoadingAndIsNamed) {
    std::string endless = "<Root>";
    for (int i = 0; i < 20'000; ++i) endless += "<a/>";
    endless += "</Root>";
    std::pair<const char*, const char*> cases[] = {
        {"<Root><a id='1'/><a id='7' light='much'/></Root>", "DesignLamp: row id=\"7\", column light: "},
        {"<Root><a id='7' light='-1'/></Root>", "DesignLamp: row id=\"7\": too dark"},
        {"<Root>note<a id='1'/></Root>", "DesignLamp: something other than a row"},
        {"<Root><a id='1'></Root>", "DesignLamp: Start-end tags mismatch at byte 18"},
        {"<Rows/>", "DesignLamp: no \"Root\""},
        {endless.c_str(), "DesignLamp: too many rows"},
    };
    for (auto& [xml, message] : cases) {
        files["XmlConvert/"] = {{"lamp", xml}, {"oil", "<Root/>"}};
        try {
            TableManager::LoadData();
            ADD_FAILURE() << message;
        } catch (const std::exception& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with(message)) << error.what();
        }
        EXPECT_FALSE(TableManager::IsLoaded());
        EXPECT_EQ(TableManager::Find<DesignOil>(), nullptr);
    }
}

}  // namespace
