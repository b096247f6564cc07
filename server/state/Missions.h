#pragma once

#include <cstdint>

#include "protocol/missions/MissionData.h"
#include "protocol/missions/MissionProgressData.h"
#include "protocol/missions/Registration.h"
#include "protocol/missions/SpecialMissionData.h"

class Player;
struct DesignMissionListData;
struct DesignSpecialMissionData;
struct FormerPass;
struct Visit;

// The stored player's missions and passes. Missions, tasks and passes go by the ids of their rows, achievements by
// their step groups.
namespace Missions {

constexpr int64_t mostProgress = 2'000'000'000;  // that a client is believed

// With a login, starts each mission that is due, and the passes for new and returning players. Whatever becomes of the
// loading that follows, the next login finds them.
void Greet(Visit& visit);
// Daily and weekly things of an earlier period start again, and so does each mission that is due.
void Renew(Visit& visit);
bool IsPeriodOver(const MissionData& mission, DateTime now);

MissionData Start(Visit& visit, const DesignMissionData& row);               // with a record for each task
MissionProgressData TaskOf(Visit& visit, const DesignMissionListData& row);  // a new one when none is stored

// His record of the pass; a new one, not yet stored, when he has none.
SpecialMissionGroupData PassOf(Visit& visit, const DesignSpecialMissionData& row);
bool IsShown(Visit& visit, const DesignSpecialMissionData& row);
// Gives him this pass with these rewards taken, and returns what he had of it before.
FormerPass Exchange(Visit& visit, const FormerPass& pass);

int64_t KeyOf(const SpecialMissionRewardData& reward);
int64_t KeyOf(const Registration& registration);

}  // namespace Missions
