#include "Bench.h"
#include "Game.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr double loadMilliseconds = 50;

const Bench::Topic topic("tables", [] {
    Bench::LoadShippedGame();
    Bench::Compare(
        "every table of the game, as a login loads them",
        [] {
            TableManager::ClearData();
            TableManager::LoadPreloadData();
            TableManager::LoadCommonData();
            TableManager::LoadData();
        },
        loadMilliseconds);

    auto& table = TableManager::Get<DesignItem>();
    std::unordered_map<int, const void*> bareRows;
    std::vector<int> ids;
    for (auto& row : table._data) bareRows.emplace(row->_id, row.Get()), ids.push_back(row->_id);
    Bench::Compare(
        "100,000 rows by their ids / bare hash map",
        [&] {
            for (int i = 0; i < 100'000; ++i) Bench::Keep(table.GetData(ids[i % ids.size()]));
        },
        [&] {
            for (int i = 0; i < 100'000; ++i) Bench::Keep(bareRows.find(ids[i % ids.size()]));
        });
});

}  // namespace
