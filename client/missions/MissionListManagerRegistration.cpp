#include <algorithm>

#include "base/time/GameClock.h"
#include "client/events/RegistrationManager.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignInstantShopCategory.h"
#include "tables/stages/DesignWorld.h"

namespace {

bool MatchesFilter(const PlayerCondition& row, int conditionType, int conditionValue) {
    if (row.IsForNewOrReturningUser()) return false;
    if (conditionType <= 0) return true;
    return static_cast<int>(row._conditionType) == conditionType &&
           (conditionValue <= 0 || row._conditionValue == conditionValue);
}

}  // namespace

bool MissionListManager::ReqMissionNew(int conditionType, int conditionValue) const {
    const auto now = Util::GetCurrentTime();
    auto& registrations = RegistrationManager::Instance();
    std::vector<Registration> list;
    auto addIfDue = [&](Registration::Type type, const auto& row) {
        if (row.CheckCondition() && row.CheckWorld(conditionValue)) list.push_back({type, row._id, now});
    };

    for (auto row : TableManager::Get<DesignMission>().GetMissionList())
        if (row->_category != DesignMissionData::CategoryType::Guild && row->HasPersonalTimeLimit() &&
            MatchesFilter(*row, conditionType, conditionValue) && !GetMission(row->_id))
            addIfDue(Registration::mission, *row);
    for (auto row : TableManager::Get<DesignSpecialMission>().GetMissionListByDate(now))
        if (row->HasPersonalTimeLimit() && MatchesFilter(*row, conditionType, conditionValue) &&
            !SpecialMissionManager::Instance().GetSpecialMissionGroup(row->_id))
            addIfDue(Registration::specialMission, *row);
    for (auto row : TableManager::Get<DesignInstantShopCategory>().GetList(DesignInstantShopCategory::eCondition::None))
        if (!registrations.GetInstantShopRegistration(row->_id)) addIfDue(Registration::instantShop, *row);
    for (auto row : TableManager::Get<DesignWorld>().GetOpenConditionList())
        if (row->HasPersonalTimeLimit() && !registrations.GetEventWorldRegistration(row->_id))
            addIfDue(Registration::worldOpen, *row);

    return registrations.RequestRegistration(list);
}

bool MissionListManager::IsMissionDue() const {
    return std::ranges::any_of(TableManager::Get<DesignMission>().GetMissionList(), [this](auto row) {
        // A completed step is no longer listed once the next one has begun.
        const bool hasStarted = GetMission(row->_id) || CheckMissionCompleted(row->_id);
        return !hasStarted && !row->HasPersonalTimeLimit() && !row->IsForNewOrReturningUser() && row->CheckCondition();
    });
}

void MissionListManager::RegisterWorldEntry(int worldId) const {
    constexpr auto entered = PlayerCondition::ConditionType::EnterWorld;
    Global::Instance()._isRegistered |= ReqMissionNew(static_cast<int>(entered), worldId);
}
