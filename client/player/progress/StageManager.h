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

// How far the player has come, with what the windows ask besides, and what battles have left to be shown.
class StageManager : public StageProgress {
public:
    StageManager();
    static StageManager& Instance();

    void Init();  // forgets the statistics, and what was left to be shown to the last player

    // From answers. The relics' modifiers follow the stages.
    void SetStageList(const std::vector<Stage>& list, bool withClear);
    void SetStage(const Stage& data) { SetStageList({data}, false); }
    void SetStageStat(const std::vector<StatGetStage>& list, int64_t totalUser);

    // How many of all players have cleared it; none when that is not known.
    const StatGetStage* GetStageStat(int worldId, StageNumber stage) const;
    int64_t TotalUser() const { return _totalUser; }
    DateTime StageStatUpdateTime() const { return _stageStatUpdateTime; }

    bool AlertWorld() const;  // a world that opens for hours is active

    // Until an active world closes, and how much of its time is over, from 0 to 1; the latter only where it ever
    // closes.
    std::optional<TimeSpan> GetRemainTime(int worldId) const;
    std::optional<double> GetRemainPercent(int worldId) const;
    std::string GetRemainTimeString(int worldId) const;  // empty where there is nothing to say

    StageEntryCost GetEntryCost(const DesignStageData& designStage, const EventBuffManager::Groups& groups,
                                const EventBuffManager::Party& party) const;
    // How often the stage may still be played and the player could also pay for it; 1 where it is free. Below 1 is not
    // at all.
    int64_t GetPlayCount(int worldId, StageNumber stage, int64_t needItemValue) const;
    using StageProgress::GetPlayCount;

    std::string GetRelicDesc(int relicId) const;
    std::string GetRelicDescTrial(int relicId, const DesignStageData& designStage) const;  // with the highest grade

    // After a battle, with what its answer brings. A lost one has no record.
    void SetBattleResult(const Stage& data, const std::vector<World>& worlds, bool isCharacterReward);
    void SetBattleLost(const DesignStageData& designStage);

    // What the last battles have left to be shown in the main scene. Whoever shows it clears it.
    StageId _clearStageId{};  // leaves the map
    StageId _nextStageId{};   // opens on the map
    std::vector<StageNumber> _closeStage;
    int _clearWorldId = 0;
    StageId _returnStageId{};  // that was fought
    int _activeRelic = 0;      // became complete
    std::vector<int> _newRelicGroup;
    bool _isFirstClear = false;
    bool _isFirstClearCharacterReward = false;
    OpenContentType _openContentType = OpenContentType::max;  // an entry of the menu; max is none
    StageId _nextOpenStageId{};                               // the player asked to go on with it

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
