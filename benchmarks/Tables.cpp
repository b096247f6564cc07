#include <pugixml.hpp>
#include <sstream>
#include <string>
#include <unordered_map>

#include <fmt/format.h>

#include "Bench.h"
#include "client/core/ResManager.h"
#include "client/program/Content.h"
#include "tables/TableManager.h"
#include "tables/common/DesignLanguage.h"
#include "tables/reading/RowWriter.h"
#include "tables/shop/DesignShop.h"
#include "tables/stages/DesignStage.h"

namespace {

// Rows leave out what they lack, as the game's own do.
void RemoveBlanks(pugi::xml_node row) {
    for (auto attribute = row.first_attribute(); attribute;) {
        auto next = attribute.next_attribute();
        if (!*attribute.value() || std::string_view(attribute.value()) == "0") row.remove_attribute(attribute);
        attribute = next;
    }
}

// A file of so many rows, each made from its number.
template <class Data>
std::string File(int count, const std::function<Data(int)>& make) {
    pugi::xml_document document;
    auto root = document.append_child("Root");
    for (int id = 1; id <= count; ++id) {
        auto data = make(id);
        auto row = root.append_child("row");
        RowWriter writer(row);
        Data::Fields(data, writer);
        RemoveBlanks(row);
    }
    std::ostringstream xml;
    document.save(xml, "", pugi::format_default);
    return xml.str();
}

DesignLanguageData Text(int id) {
    static const std::string english = "The lamps stay lit as long as someone walks the wall, and so we walk it.";
    static const std::string korean = "누군가 성벽을 걷는 한 등불은 꺼지지 않는다, 그래서 우리는 걷는다.";
    DesignLanguageData text;
    text._id = id;
    text._value_korean = text._value_chinese = text._value_japanese = text._value_hindi = text._value_thai =
        std::string_view(korean).substr(0, 9 + id % 25 * 3);
    text._value_english = text._value_french = text._value_russian = text._value_portuguese = text._value_german =
        text._value_spanish = text._value_italian = text._value_indonesian = text._value_vietnamese =
            text._value_turkish = text._value_chinese_Simple = std::string_view(english).substr(0, 8 + id % 64);
    return text;
}

DesignStageData Stage(int id) {
    DesignStageData stage;
    stage._id = id;
    stage._worldId = id / 100;
    stage._stage = id % 100;
    stage._x = id * 0.75f;
    stage._y = 120.5f;
    stage._sprite = {"Atlas/", "Stage", fmt::format("stage_{}", id % 9)};
    stage._enemyTowerPlusHp = id * 1000LL;
    stage._enemyPattern = {id, id + 1, id + 2, id + 3};
    stage._victoryTypeValue = {180};
    stage._rewardItemType = stage._rewardItemSeed = {1, 2, 3};
    stage._rewardItemValue = {id * 10LL, 5, 1};
    stage._openStage = {id % 100 - 1};
    return stage;
}

DesignShopData Product(int id) {
    DesignShopData product;
    product._id = id;
    product._name = 30'000 + id;
    product._sprite = {"Atlas/", "Shop", fmt::format("product_{}", id % 40)};
    product._label = "Best";
    product._price = id * 10;
    product._itemType = {1, 2, 31};
    product._itemValue = {id * 1000LL, 50, 10};
    return product;
}

template <class Table>
void Load(const std::string& xml) {
    Table table;
    table.Load(xml);
    Bench::Keep(table);
}

void Parse(const std::string& xml) {
    pugi::xml_document document;
    document.load_buffer(xml.data(), xml.size());
    Bench::Keep(document);
}

// The texts that the game ships with, in all their languages.
std::string ShippedTexts() {
    Content::AddAll();
    TableManager::SetSource(&ResManager::GetTexts);
    auto files = TableManager::ReadFolder("XmlConvert/");
    return std::ranges::find(files, "language", &TableFile::name)->xml;
}

// Tables of real size.
const Bench::Topic topic("tables", [] {
    const std::string texts = File<DesignLanguageData>(20'000, Text), stages = File<DesignStageData>(5'000, Stage),
                      products = File<DesignShopData>(3'000, Product);
    Bench::Compare(
        fmt::format("{:.0f} MB of table rows / bare XML parse", (texts.size() + stages.size() + products.size()) / 1e6),
        [&] {
            Load<DesignLanguage>(texts);
            Load<DesignStage>(stages);
            Load<DesignShop>(products);
        },
        [&] {
            Parse(texts);
            Parse(stages);
            Parse(products);
        });

    const std::string shipped = ShippedTexts();
    Bench::Compare(
        fmt::format("{:.1f} MB of the game's texts / bare XML parse", shipped.size() / 1e6),
        [&] { Load<DesignLanguage>(shipped); }, [&] { Parse(shipped); });

    DesignStage table;
    table.Load(stages);
    std::unordered_map<int, const void*> bareRows;
    for (auto& row : table._data) bareRows.emplace(row->_id, row.Get());
    Bench::Compare(
        "100,000 rows by their ids / bare hash map",
        [&] {
            for (int i = 0; i < 100'000; ++i) Bench::Keep(table.GetData(i % 5'000 + 1));
        },
        [&] {
            for (int i = 0; i < 100'000; ++i) Bench::Keep(bareRows.find(i % 5'000 + 1)->second);
        });
});

}  // namespace
