#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/progress/Stage.h"
#include "protocol/progress/World.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

struct DesignRelicData;

// A player's progress through the stages, and what it unlocks. A stage counts as cleared once there is a record of it.
class StageProgress {
public:
    using Stages = OrderedMap<StageNumber, Stage>;
    // Returns when the player's own time in an event world began.
    using FindRegistration = std::function<std::optional<DateTime>(int worldId)>;

    explicit StageProgress(FindRegistration findRegistration) : _findRegistration(std::move(findRegistration)) {}

    void SetStageList(const std::vector<Stage>& list, bool withClear);
    void SetWorldList(const std::vector<World>& list, bool withClear);

    // Stages
    const OrderedMap<int, Stages>& GetStageList() const { return _stage; }  // keyed by world id
    const Stages& GetStageList(int worldId) const;
    const Stage* GetStage(int worldId, StageNumber stage) const;
    bool IsClear(int worldId, StageNumber stage) const { return GetStage(worldId, stage) != nullptr; }
    const Stage* GetStage(const DesignStageData& row) const { return GetStage(row._worldId, row.Number()); }
    bool IsClear(const DesignStageData& designStage) const { return GetStage(designStage) != nullptr; }
    int GetRelicGrade(const DesignStageData& designStage) const;  // 0 for none
    bool IsCurrent(int worldId, StageNumber stage) const;         // whether this is the next stage to play
    bool IsOpen(const DesignStageData& designStage) const;
    std::vector<StageNumber> GetClosed(int worldId) const;  // stages closed permanently by clearing others
    bool MeetsTryCondition(const DesignStageData& designStage, int teamLevel, int towerLevel) const;
    const Stage* GetMaxClearStage(int worldId) const;
    // Returns the last cleared stage of the last world of this type that has one. Max means all types.
    const Stage* GetMaxStage(DesignWorldData::WorldType worldType) const;
    float GetMaxLoginGoldBonus() const;  // bonus of the furthest cleared stage in the normal worlds
    // Returns how many more times the stage can be played, or 1 if its world has no limit. Below 1 means not at all.
    int64_t GetPlayCount(int worldId, StageNumber stage) const;

    // Worlds
    int IsClearCount(int worldId) const { return static_cast<int>(GetStageList(worldId).size()); }
    int GetLastStage(int worldId) const { return std::max(1, IsClearCount(worldId)); }
    bool IsClearWorld(int worldId) const;  // whether all its stages are cleared
    bool IsOpen(int worldId) const { return DesignWorld::IsOpen(worldId); }
    // Return whether a stage or a world can be entered now.
    bool IsActive(int worldId, StageNumber stage, bool openWorldCheck) const;
    bool IsActive(int worldId, bool openWorldCheck) const {
        return IsActive(worldId, StageNumber::First, openWorldCheck);
    }
    bool IsActiveAt(int worldId, DateTime time) const;  // checks only dates, hours and registration

    // A relic takes effect once every one of its stages has given its item.
    bool IsRelicComplete(const DesignRelicData& relic) const;
    float GetRelicValue(int relicId) const;
    int IsActiveRelic(int worldId, StageNumber stage) const;  // id of the stage's relic if it is complete, otherwise 0
    std::vector<ContentsFunctionData> GetRelicFunctions() const;

protected:
    // Returns nullopt if the world doesn't need a registration, or if the player isn't registered for it.
    std::optional<DateTime> GetRegistration(const DesignWorldData& world) const;

private:
    FindRegistration _findRegistration;
    OrderedMap<int, Stages> _stage;  // keyed by world id
    OrderedMap<int, World> _world;
};
