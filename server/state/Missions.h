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

// The player's stored missions and passes. Missions, tasks and passes are stored under the ids of their rows,
// achievements under their step groups.
namespace Missions {

constexpr int64_t maxProgress = 2'000'000'000;  // the highest progress accepted from a client

// Called at login: starts all missions that are due, and the passes for new and returning players. They are stored at
// once, so the next login finds them even if the game doesn't finish loading now.
void StartAtLogin(Visit& visit);
// Restarts daily and weekly missions and achievements from an earlier period, and starts all missions that are due.
void Renew(Visit& visit);
bool IsPeriodOver(const MissionData& mission, DateTime now);

MissionData Start(Visit& visit, const DesignMissionData& row);               // also creates a record for each task
MissionProgressData TaskOf(Visit& visit, const DesignMissionListData& row);  // a new record if none is stored

// Returns the player's record of the pass or, if there is none, a new one, which isn't stored yet.
SpecialMissionGroupData PassOf(Visit& visit, const DesignSpecialMissionData& row);
bool IsShown(Visit& visit, const DesignSpecialMissionData& row);
// Replaces the player's record of a pass, together with the rewards already taken, and returns the previous one.
FormerPass Exchange(Visit& visit, const FormerPass& pass);

int64_t KeyOf(const SpecialMissionRewardData& reward);
int64_t KeyOf(const Registration& registration);

}  // namespace Missions
