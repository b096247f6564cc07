#include "tables/missions/DesignMission.h"

#include "base/Contains.h"
#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"

namespace {

bool IsOfServer(const DesignMissionData& row, int serverNumber) {
    return row._limitedServer <= 0 || row._limitedServer == serverNumber;
}

}  // namespace

bool DesignMissionData::IsOpenTime(DateTime curTime, DateTime endDate) const {
    return _startDate <= curTime && curTime < (endDate > DateTime::UnixEpoch ? endDate : _endDate);
}

bool DesignMissionData::IsPeriodOver(DateTime start, DateTime now) const {
    switch (_replay) {
        case ReplayType::Daily: return start < now.Date();
        case ReplayType::Weekly: return Util::GetNextDayOfWeekAtMidnight(DayOfWeek::Monday, start) <= now;
        default: return false;
    }
}

bool DesignMissionData::IsPreviousStepCompleted() const {
    if (_step <= 1) return true;
    auto previous = TableManager::Get<DesignMission>().GetPrevStep(_id);
    return previous && PlayerFacts::Get().IsMissionCompleted(previous->_id);
}

std::vector<Row<DesignMissionData>> DesignMission::GetMissionList(std::optional<Data::CategoryType> category) const {
    auto now = Util::GetCurrentTime();
    auto& player = PlayerFacts::Get();
    return SelectInOrder([&](const Data& row) {
        if (category && category != row._category) return false;
        return row.IsPreviousStepCompleted() && row.IsOpenTime(now, player.MissionEnd(row._id));
    });
}

std::vector<Row<DesignMissionData>> DesignMission::GetMissionListAtAnytime(const std::vector<int>& ids,
                                                                           DateTime curTime, int serverNumber) const {
    return SelectInOrder([&](const Data& row) {
        return Util::Contains(ids, row._id) && IsOfServer(row, serverNumber) && row.IsOpenTime(curTime);
    });
}

std::vector<Row<DesignMissionData>> DesignMission::GetMissionListAtLogin(DateTime curTime, int serverNumber) const {
    using Type = PlayerCondition::ConditionType;
    return SelectInOrder([&](const Data& row) {
        bool isReached = Type::Stage <= row._conditionType && row._conditionType <= Type::EnterWorld;
        return !isReached && IsOfServer(row, serverNumber) && row.IsOpenTime(curTime) && row.IsForUser(curTime);
    });
}

std::vector<Row<DesignMissionData>> DesignMission::GetDailyMissionList(DateTime curTime) const {
    return SelectInOrder(
        [&](const Data& row) { return row._replay != Data::ReplayType::None && row.IsOpenTime(curTime); });
}

void DesignMission::SetDataToServer(int selectedServer) {
    _dicData.clear();
    _stepGroups.clear();
    for (auto& row : _rows)
        if (IsOfServer(row, selectedServer) && _dicData.Add(row._id, row)) CalcRow(row);
    Log::Format("Change Mission Server => {0}", {selectedServer});
    Log::Format("Original Data Count => {0}", {_data.size()});
    Log::Format("Change Data Count => {0}", {_dicData.size()});
}

bool DesignMission::CheckRow(Data& row) {
    auto refuse = [&](const char* rule, int value) {
        throw std::invalid_argument(fmt::format("{} - {},{}", rule, row._id, value));
    };
    if (static_cast<int>(row._category) == 1)
        throw std::invalid_argument(fmt::format("abnormal category(1) - {}", row._id));
    if (row._replay == Data::ReplayType::None) return true;
    // A daily or weekly mission can't be limited to new or returning players, and can't have a time limit per player.
    if (row.IsForNewOrReturningUser())
        refuse("designMission._conditionType == NewUser || ReturnUser", static_cast<int>(row._conditionType));
    if (row._timeLimit > 0) refuse("0 < designMission._timeLimit", row._timeLimit);
    if (row._dayLimit > 0) refuse("0 < designMission._dayLimit", row._dayLimit);
    return true;
}

void DesignMission::CalcRepeatedRow(Data& row) {
    Log::Format("_dicData.ContainsKey(data._id) - {0}", {row._id});
}

MAKE_TABLE(DesignMission)
