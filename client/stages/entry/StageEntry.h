#pragma once

#include <cstdint>
#include <string>

#include "rules/EventBuffManager.h"
#include "rules/StageEntryCost.h"

struct DesignItemData;

// What stands between the player and a stage. Every way into a battle asks here: the windows, the sweep, the next run.
namespace StageEntry {

enum Text { worldClosed = 46091, noRunsLeft = 46122, costIsShort = 56620 };

EventBuffManager::Groups HotTimes();  // those that bear on a battle, and run now
StageEntryCost Cost(const DesignStageData& designStage, const EventBuffManager::Groups& groups);
bool CanPay(const DesignStageData& designStage, int64_t cost);
bool HasRunsLeft(const DesignStageData& designStage, int64_t cost);

// What the player must have reached: the sentence that says what he lacks, or nothing.
bool CheckTryCondition(const DesignStageData& designStage);  // true while it is not met
std::string TryConditionDesc(const DesignStageData& designStage);
// Who may come along.
bool CheckStartCondition(const DesignStageData& designStage);  // true when the party breaks it
std::string StartConditionDesc(const DesignStageData& designStage);

// The id of the text that says why a battle item is of no use in the stage; 0 for a useful one.
int WhyItemIsUseless(const DesignItemData& item, const DesignStageData& designStage);

bool IsSweepOffered(const DesignStageData& designStage);
int SweepsLeftToday(const DesignStageData& designStage);
int SweepMax(const DesignStageData& designStage, int64_t cost);  // the most runs that the sweep's window offers

}  // namespace StageEntry
