#include <fmt/format.h>

#include "Bench.h"
#include "base/time/GameClock.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"
#include "tables/missions/DesignMission.h"

namespace {

constexpr int missions = 50, tasks = 500, kinds = 50;

void LoadTables() {
    std::string boards, goals;
    for (int id = 1; id <= missions; ++id) boards += fmt::format("<m id='{}'/>", id);
    for (int id = 0; id < tasks; ++id)
        goals += fmt::format("<t id='{}' missionId='{}' criteriaType='{}' criteriaValue='2000000000'/>", id + 1,
                             id * missions / tasks + 1, id % kinds + 1);
    std::vector<TableFile> tables = {
        {"mission", boards}, {"missionList", goals}, {"criteria", ""}, {"achievement", ""}, {"specialMission", ""}};
    for (auto& table : tables) table.xml = "<Root>" + table.xml + "</Root>";
    RegisterTables();
    TableManager::ClearData();
    TableManager::SetSource([tables](auto) { return tables; });
    TableManager::LoadData();
}

const Bench::Topic topic("missions", [] {
    LoadTables();
    for (auto row : TableManager::Get<DesignMission>()._data)
        MissionListManager::Instance().SetMission({*row, Util::GetCurrentTime()});
    auto& counter = MissionProgressManager::Instance();
    Bench::Compare(
        "one step of progress against 500 open tasks, ten of its kind",
        [&] { counter.AddMissionProgress(DesignCriteriaData::Shop_Buy, 1); }, 0.02);
});

}  // namespace
