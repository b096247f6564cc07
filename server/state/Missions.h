#pragma once

#include <cstdint>

#include "protocol/missions/MissionData.h"
#include "protocol/missions/MissionProgressData.h"
#include "protocol/missions/Registration.h"
#include "protocol/missions/SpecialMissionData.h"

class Player;
struct DesignMissionListData;
struct DesignSpecialMissionData;
struct Visit;

// The stored player's missions and passes. Missions, tasks and passes go by the ids of their rows, achievements by
// their step groups.
namespace Missions {

constexpr int64_t mostProgress = 2'000'000'000;  // that a client is believed

// Daily and weekly things of an earlier period start again, and so does each mission that is due.
void Renew(Visit& visit);
bool IsPeriodOver(const MissionData& mission, DateTime now);

MissionData Start(Visit& visit, const DesignMissionData& row);               // with a record for each task
MissionProgressData TaskOf(Visit& visit, const DesignMissionListData& row);  // a new one when none is stored

// His record of the pass; a new one, not yet stored, when he has none.
SpecialMissionGroupData PassOf(Visit& visit, const DesignSpecialMissionData& row);
bool IsShown(Visit& visit, const DesignSpecialMissionData& row);
// For new and returning players: with this login, unless he has it already.
void StartAtLogin(Visit& visit, const DesignSpecialMissionData& row);

int64_t KeyOf(const SpecialMissionRewardData& reward);
int64_t KeyOf(const Registration& registration);

}  // namespace Missions
