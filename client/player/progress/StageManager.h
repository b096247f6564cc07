#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "client/core/OpenContentType.h"
#include "protocol/progress/Stage.h"
#include "protocol/progress/StatGetStage.h"
#include "protocol/progress/World.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

// How far the player has come. A stage is cleared as soon as there is a record of it.
class StageManager {
public:
    using Stages = OrderedMap<StageNumber, Stage>;

    static StageManager& Instance();

    void Init();  // forgets the statistics, and what was left to be shown to the last player

    // From answers
    void SetStageList(const std::vector<Stage>& list, bool withClear);
    void SetStage(const Stage& data) { SetStageList({data}, false); }
    void SetWorldList(const std::vector<World>& list, bool withClear);
    void SetStageStat(const std::vector<StatGetStage>& list, int64_t totalUser);

    // Stages
    const OrderedMap<int, Stages>& GetStageList() const { return _stage; }  // by world
    const Stages& GetStageList(int worldId) const;
    const Stage* GetStage(int worldId, StageNumber stage) const;
    const Stage* GetStage(const DesignStageData& row) const { return GetStage(row._worldId, row.Number()); }
    bool IsClear(int worldId, StageNumber stage) const { return GetStage(worldId, stage) != nullptr; }
    bool IsClear(const DesignStageData& designStage) const { return GetStage(designStage) != nullptr; }
    int GetRelicGrade(const DesignStageData& designStage) const;  // 0 for none
    bool IsCurrent(int worldId, StageNumber stage) const;         // the one to play next
    bool IsOpen(const DesignStageData& designStage) const;
    const Stage* GetMaxClearStage(int worldId) const;
    const Stage* GetMaxStage(DesignWorldData::WorldType worldType) const;  // in the last world of that type
    float GetMaxLoginGoldBonus() const;                                    // that the furthest stage gives
    // How many of all players have cleared it; none when that is not known.
    const StatGetStage* GetStageStat(int worldId, StageNumber stage) const;
    int64_t TotalUser() const { return _totalUser; }
    DateTime StageStatUpdateTime() const { return _stageStatUpdateTime; }

    // Worlds
    int IsClearCount(int worldId) const { return static_cast<int>(GetStageList(worldId).size()); }
    int GetLastStage(int worldId) const { return std::max(1, IsClearCount(worldId)); }
    bool IsClearWorld(int worldId) const;  // all of it
    bool IsOpen(int worldId) const { return DesignWorld::IsOpen(worldId); }
    // Whether a stage, or the world, can be entered at this time.
    bool IsActive(int worldId, StageNumber stage, bool openWorldCheck) const;
    bool IsActive(int worldId, bool openWorldCheck) const {
        return IsActive(worldId, StageNumber::First, openWorldCheck);
    }
    bool AlertWorld() const;  // one that opens for hours is active

    // Until an active world closes, and how much of its time is over, from 0 to 1; the latter only where the world
    // itself has an end.
    std::optional<TimeSpan> GetRemainTime(int worldId) const;
    std::optional<double> GetRemainPercent(int worldId) const;
    std::string GetRemainTimeString(int worldId) const;  // empty where there is nothing to say

    // How often the stage may still be played, and how often the player could also pay for it. Below 1 is not at all.
    int64_t GetPlayCount(int worldId, StageNumber stage) const;
    int64_t GetPlayCount(int worldId, StageNumber stage, int64_t needItemValue) const;

    // A relic counts once each of its stages has given its item.
    float GetRelicValue(int relicId) const;
    int IsActiveRelic(int worldId, StageNumber stage) const;  // the id of the relic that the stage belongs to, or 0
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
    void UpdateContentsFunction() const;

    OrderedMap<int, Stages> _stage;  // by world
    OrderedMap<int, World> _world;
    OrderedMap<int, OrderedMap<StageNumber, StatGetStage>> _stageStat;
    int64_t _totalUser = 0;
    DateTime _stageStatUpdateTime;
};
