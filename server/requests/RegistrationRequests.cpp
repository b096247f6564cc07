#include "protocol/requests/RegistrationRecords.h"

#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Missions.h"
#include "tables/TableManager.h"
#include "tables/common/DesignCriteria.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignInstantShopCategory.h"
#include "tables/stages/DesignWorld.h"

namespace {

// Returns the row if the player meets its condition, otherwise null.
template <class Table>
auto FindDue(int id) {
    auto row = TableManager::Get<Table>().GetData(id);
    return row && row->CheckCondition() ? row : nullptr;
}

bool StartMission(Visit& visit, int id, RegistrationAck& answer) {
    auto row = FindDue<DesignMission>(id);
    if (!row || !row->IsForUser(visit.now) || !row->IsOpenTime(visit.now)) return false;
    if (!row->IsPreviousStepCompleted()) return false;
    if (!visit.player.Has<MissionData>(id)) answer._listData.push_back(Missions::Start(visit, *row));
    return true;
}

bool StartPass(Visit& visit, int id, RegistrationAck& answer) {
    auto row = FindDue<DesignSpecialMission>(id);
    if (!row || !row->IsForUser(visit.now) || !row->IsOpen(visit.now)) return false;
    if (visit.player.Has<SpecialMissionGroupData>(id)) return true;
    auto pass = Missions::PassOf(visit, *row);
    // Today's login was counted before this pass started, so include it here.
    if (row->_criteriaType == DesignCriteriaData::Login_Day_Count)
        pass._lastValue = 1, pass._lastUpdateDate = visit.now;
    answer._specialMissionGroupList.push_back(pass);
    visit.player.Put(id, answer._specialMissionGroupList.back());
    return true;
}

bool Start(Visit& visit, const Registration& entry, RegistrationAck& answer) {
    switch (entry._type) {
        case Registration::mission: return StartMission(visit, entry._designId, answer);
        case Registration::specialMission: return StartPass(visit, entry._designId, answer);
        case Registration::instantShop: return bool(FindDue<DesignInstantShopCategory>(entry._designId));
        case Registration::worldOpen: return bool(FindDue<DesignWorld>(entry._designId));
        default: return false;
    }
}

void Register(Visit& visit, const RegistrationReq& request, RegistrationAck& answer) {
    for (Registration entry : request._registrationList) {
        if (!Start(visit, entry, answer)) continue;
        entry._registrationTime = visit.now;
        // An earlier registration keeps its time.
        entry = visit.player.Find<Registration>(Missions::KeyOf(entry)).value_or(entry);
        visit.player.Put(Missions::KeyOf(entry), entry);
        answer._registrationList.push_back(entry);
    }
}

void GetRegistration(Visit& visit, const GetRegistrationReq&, GetRegistrationAck& answer) {
    for (auto& entry : answer._registrationList.emplace(visit.player.All<Registration>()))
        entry._registrationTime = std::min(entry._registrationTime, visit.now);
}

}  // namespace

void AddRegistrationRequests(GameServer& server) {
    server.Add(GetRegistration);
    server.Add(Register);
}
