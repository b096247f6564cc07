#pragma once

#include <cstdint>
#include <string>

#include "rules/EventBuffManager.h"
#include "rules/StageEntryCost.h"

struct DesignItemData;

// The price and the conditions of entering a stage, for the stage windows, the sweep, a retry and the next run of a
// series.
namespace StageEntry {

enum Text { worldClosed = 46091, noRunsLeft = 46122, costIsShort = 56620 };

EventBuffManager::Groups HotTimes();  // those running now for the entry cost, the rewards and the stone income
StageEntryCost Cost(const DesignStageData& designStage, const EventBuffManager::Groups& groups);
bool CanPay(const DesignStageData& designStage, int64_t cost);
bool HasRunsLeft(const DesignStageData& designStage, int64_t cost);

// What the player must have reached before fighting in the stage. The description is empty if there is no such
// condition.
bool CheckTryCondition(const DesignStageData& designStage);  // true if the condition isn't met
std::string TryConditionDesc(const DesignStageData& designStage);
// Which characters may be in the party.
bool CheckStartCondition(const DesignStageData& designStage);  // true if the party breaks the condition
std::string StartConditionDesc(const DesignStageData& designStage);

// Returns the id of the text that says why a battle item is useless in this stage, or 0 if it is useful.
int WhyItemIsUseless(const DesignItemData& item, const DesignStageData& designStage);

bool IsSweepOffered(const DesignStageData& designStage);
int SweepsLeftToday(const DesignStageData& designStage);
int MaxSweeps(const DesignStageData& designStage, int64_t cost);  // the most runs that the sweep's window offers

}  // namespace StageEntry
