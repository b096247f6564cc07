#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "client/core/OpenContentType.h"
#include "protocol/progress/StatGetStage.h"
#include "rules/StageEntryCost.h"
#include "rules/StageProgress.h"

// The player's progress through the stages, what the windows show about it, and what the main scene has yet to show
// after a battle.
class StageManager : public StageProgress {
public:
    StageManager();
    static StageManager& Instance();

    void Init();  // clears the statistics and what is still to be shown, but not the progress

    // Store what responses bring. Setting stages also updates the relics' modifiers.
    void SetStageList(const std::vector<Stage>& list, bool withClear);
    void SetStage(const Stage& data) { SetStageList({data}, false); }
    void SetStageStat(const std::vector<StatGetStage>& list, int64_t totalUser);

    // How many of all players have cleared the stage, or null if that isn't known.
    const StatGetStage* GetStageStat(int worldId, StageNumber stage) const;
    int64_t TotalUser() const { return _totalUser; }
    DateTime StageStatUpdateTime() const { return _stageStatUpdateTime; }

    bool AlertWorld() const;  // whether a world with opening hours is open now

    // GetRemainTime returns how long the world stays open, GetRemainPercent how much of its opening time is over, from
    // 0 to 1. Both return nothing for a closed world, and GetRemainPercent also for one that never closes.
    std::optional<TimeSpan> GetRemainTime(int worldId) const;
    std::optional<double> GetRemainPercent(int worldId) const;
    std::string GetRemainTimeString(int worldId) const;  // empty if there is nothing to show

    StageEntryCost GetEntryCost(const DesignStageData& designStage, const EventBuffManager::Groups& groups,
                                const EventBuffManager::Party& party) const;
    // How many more times the player may play the stage and can pay for it, but at most 1 if its world has no limit.
    // Returns 1 if the stage is free, and less than 1 if it can't be played at all.
    int64_t GetPlayCount(int worldId, StageNumber stage, int64_t needItemValue) const;
    using StageProgress::GetPlayCount;

    std::string GetRelicDesc(int relicId) const;
    std::string GetRelicDescTrial(int relicId, const DesignStageData& designStage) const;  // with the highest grade

    // Called with the response to a battle. SetBattleLost is for responses without a stage record, as after a lost
    // battle.
    void SetBattleResult(const Stage& data, const std::vector<World>& worlds, bool isCharacterReward);
    void SetBattleLost(const DesignStageData& designStage);

    // What the main scene has yet to show after the last battles. The code that shows a value also clears it.
    StageId _clearStageId{};  // the stage whose closing effect is due
    StageId _nextStageId{};   // the stage to open on the map
    std::vector<StageNumber> _closeStage;
    int _clearWorldId = 0;
    StageId _returnStageId{};  // the stage that was fought
    int _activeRelic = 0;      // the relic that was completed
    std::vector<int> _newRelicGroup;
    bool _isFirstClear = false;  // read by the battle's result window, and reset by the next result
    bool _isFirstClearCharacterReward = false;
    OpenContentType _openContentType = OpenContentType::max;  // the menu entry that was unlocked; max means none
    StageId _nextOpenStageId{};                               // the stage that the player wants to continue with

private:
    struct OpenTime {
        DateTime start, end;
        bool isEndless = false;  // the world itself never closes
    };
    std::optional<OpenTime> GetOpenTime(int worldId) const;
    void SetFirstClear(const DesignStageData& designStage, const DesignWorldData& designWorld);

    OrderedMap<int, OrderedMap<StageNumber, StatGetStage>> _stageStat;
    int64_t _totalUser = 0;
    DateTime _stageStatUpdateTime;
};
