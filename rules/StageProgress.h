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

// How far a player has come, and what that opens. A stage is cleared as soon as there is a record of it.
class StageProgress {
public:
    using Stages = OrderedMap<StageNumber, Stage>;
    // When the player's own time in an event world began.
    using FindRegistration = std::function<std::optional<DateTime>(int worldId)>;

    explicit StageProgress(FindRegistration findRegistration) : _findRegistration(std::move(findRegistration)) {}

    void SetStageList(const std::vector<Stage>& list, bool withClear);
    void SetWorldList(const std::vector<World>& list, bool withClear);

    // Stages
    const OrderedMap<int, Stages>& GetStageList() const { return _stage; }  // by world
    const Stages& GetStageList(int worldId) const;
    const Stage* GetStage(int worldId, StageNumber stage) const;
    bool IsClear(int worldId, StageNumber stage) const { return GetStage(worldId, stage) != nullptr; }
    const Stage* GetStage(const DesignStageData& row) const { return GetStage(row._worldId, row.Number()); }
    bool IsClear(const DesignStageData& designStage) const { return GetStage(designStage) != nullptr; }
    int GetRelicGrade(const DesignStageData& designStage) const;  // 0 for none
    bool IsCurrent(int worldId, StageNumber stage) const;         // the one to play next
    bool IsOpen(const DesignStageData& designStage) const;
    std::vector<StageNumber> GetClosed(int worldId) const;  // for good, by others that were cleared
    bool MeetsTryCondition(const DesignStageData& designStage, int teamLevel, int towerLevel) const;
    const Stage* GetMaxClearStage(int worldId) const;
    const Stage* GetMaxStage(DesignWorldData::WorldType worldType) const;  // in the last world of that type
    float GetMaxLoginGoldBonus() const;                                    // that the furthest stage gives
    int64_t GetPlayCount(int worldId,
                         StageNumber stage) const;  // how often it may still be played; below 1 is not at all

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
    bool IsActiveAt(int worldId, DateTime time) const;  // by its dates and hours alone

    // A relic counts once each of its stages has given its item.
    bool IsRelicComplete(const DesignRelicData& relic) const;
    float GetRelicValue(int relicId) const;
    int IsActiveRelic(int worldId, StageNumber stage) const;  // the id of the relic that the stage belongs to, or 0
    std::vector<ContentsFunctionData> GetRelicFunctions() const;

protected:
    std::optional<DateTime> GetRegistration(const DesignWorldData& world) const;  // none where the world needs none

private:
    FindRegistration _findRegistration;
    OrderedMap<int, Stages> _stage;  // by world
    OrderedMap<int, World> _world;
};
