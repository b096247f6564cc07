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
    for (auto& row : table._data) bareRows.emplace(row->_id, row.Get());
    Bench::Compare(
        "100,000 rows by their ids / bare hash map",
        [&] {
            for (int i = 0; i < 100'000; ++i) Bench::Keep(table.GetData(i % 200 + 1));
        },
        [&] {
            for (int i = 0; i < 100'000; ++i) Bench::Keep(bareRows.find(i % 200 + 1));
        });
});

}  // namespace
