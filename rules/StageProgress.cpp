#include "rules/StageProgress.h"

#include "base/Contains.h"
#include "base/FindValue.h"
#include "base/numbers/Decimal.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"

void StageProgress::SetStageList(const std::vector<Stage>& list, bool withClear) {
    if (withClear) _stage.clear();
    for (auto& data : list) _stage[data._worldId][StageNumber{data._stage}] = data;
}

void StageProgress::SetWorldList(const std::vector<World>& list, bool withClear) {
    if (withClear) _world.clear();
    for (auto& world : list) _world[world._worldId] = world;
}

const StageProgress::Stages& StageProgress::GetStageList(int worldId) const {
    static const Stages none;
    auto stages = Util::FindValue(_stage, worldId);
    return stages ? *stages : none;
}

const Stage* StageProgress::GetStage(int worldId, StageNumber stage) const {
    return Util::FindValue(GetStageList(worldId), stage);
}

int StageProgress::GetRelicGrade(const DesignStageData& designStage) const {
    auto record = GetStage(designStage);
    return record ? record->_relicGrade : 0;
}

bool StageProgress::IsCurrent(int worldId, StageNumber stage) const {
    return !IsClear(worldId, stage) && (stage == StageNumber::First || IsClear(worldId, stage - 1));
}

bool StageProgress::IsOpen(const DesignStageData& designStage) const {
    auto& openStage = designStage._openStage;
    return openStage.empty() || std::ranges::any_of(openStage, [&](int stage) {
               return stage == 0 || IsClear(designStage._worldId, StageNumber{stage});
           });
}

std::vector<StageNumber> StageProgress::GetClosed(int worldId) const {
    std::vector<StageNumber> closed;
    auto& stages = TableManager::Get<DesignStage>().GetDataFromWorld(worldId);
    for (auto& [number, row] : stages) {
        if (!IsClear(*row)) continue;
        for (int other : row->_closeStage)
            if (stages.contains(other) && !Util::Contains(closed, StageNumber{other}))
                closed.push_back(StageNumber{other});
    }
    return closed;
}

const Stage* StageProgress::GetMaxClearStage(int worldId) const {
    const Stage* last = nullptr;
    for (auto& [number, stage] : GetStageList(worldId))
        if (!last || stage._stage > last->_stage) last = &stage;
    return last;
}

const Stage* StageProgress::GetMaxStage(DesignWorldData::WorldType worldType) const {
    const Stage* last = nullptr;
    for (auto& [worldId, stages] : _stage) {
        auto world = TableManager::Get<DesignWorld>().GetData(worldId);
        if (!world || (worldType != DesignWorldData::WorldType::Max && worldType != world->_worldType)) continue;
        for (auto& [number, stage] : stages) {
            bool isFurther = !last || std::pair(worldId, stage._stage) > std::pair(last->_worldId, last->_stage);
            if (isFurther && stage.GetDesignStage()) last = &stage;
        }
    }
    return last;
}

float StageProgress::GetMaxLoginGoldBonus() const {
    auto last = GetMaxStage(DesignWorldData::WorldType::Normal);
    auto row = last ? last->GetDesignStage() : nullptr;
    return row ? row->_loginGoldBonus : 0;
}

int64_t StageProgress::GetPlayCount(int worldId, StageNumber stage) const {
    using enum DesignWorldData::ClearLimit;
    auto designWorld = TableManager::Get<DesignWorld>().GetData(worldId);
    if (!designWorld) return 0;

    auto record = GetStage(worldId, stage);
    auto world = Util::FindValue(_world, worldId);
    switch (designWorld->_clearLimit) {
        case None: return 1;
        case Account: return designWorld->_clearLimitCount - (record ? record->_playCount : 0);
        case Daily:
        case Weekly: return designWorld->_clearLimitCount - (world ? world->PlayCount() : 0);
    }
    return 0;
}

bool StageProgress::IsClearWorld(int worldId) const {
    auto& stages = GetStageList(worldId);
    return !stages.empty() && stages.size() == TableManager::Get<DesignStage>().GetDataFromWorld(worldId).size();
}

bool StageProgress::IsActive(int worldId, StageNumber stage, bool openWorldCheck) const {
    if (!IsActiveAt(worldId, Util::GetCurrentTime()) || (openWorldCheck && !IsOpen(worldId))) return false;
    return stage <= StageNumber::First || IsClear(worldId, stage - 1);
}

bool StageProgress::IsActiveAt(int worldId, DateTime time) const {
    auto world = TableManager::Get<DesignWorld>().GetData(worldId);
    if (!world) return false;
    auto registration = GetRegistration(*world);
    if (world->_eventOpenCondition != DesignWorldData::EventOpenCondition::None && !registration) return false;
    return world->IsActiveTime(time, registration).isActive;
}

bool StageProgress::MeetsTryCondition(const DesignStageData& designStage, int teamLevel, int towerLevel) const {
    using enum DesignStageData::TryCondition;
    switch (designStage._tryCondition) {
        case WorldId: return IsClearWorld(designStage._tryConditionValue);
        case TeamLevel: return teamLevel >= designStage._tryConditionValue;
        case TowerLevel: return towerLevel >= designStage._tryConditionValue;
        default: return true;
    }
}

bool StageProgress::IsRelicComplete(const DesignRelicData& relic) const {
    const auto stages = relic.GetStages();  // empty if the relic's stages don't exist yet
    return !stages.empty() && std::ranges::all_of(stages, [this](auto row) { return GetRelicGrade(*row) > 0; });
}

float StageProgress::GetRelicValue(int relicId) const {
    Decimal value;
    for (auto& designStage : TableManager::Get<DesignRelic>().GetData(relicId)->GetStages()) {
        auto stage = GetStage(*designStage);
        if (!stage || stage->_relicGrade < 1) return 0;
        auto item = TableManager::Get<DesignRelicItem>().GetData(designStage->_rewardRelicItem);
        if (item) value += Decimal(item->GetContentsFunctionValue(stage->_relicGrade));
    }
    return value.ToFloat();
}

int StageProgress::IsActiveRelic(int worldId, StageNumber stage) const {
    auto designStage = TableManager::Get<DesignStage>().GetStage(worldId, stage);
    if (!designStage || !designStage->IsRelicReward()) return 0;
    auto relic = TableManager::Get<DesignRelic>().FindRelicFromStage(designStage->_id);
    return relic && IsRelicComplete(*relic) ? relic->_id : 0;
}

std::vector<ContentsFunctionData> StageProgress::GetRelicFunctions() const {
    std::vector<ContentsFunctionData> functions;
    for (auto& group : TableManager::Get<DesignRelicGroup>()._data) {
        for (auto& relic : TableManager::Get<DesignRelic>().FindGroup(group->_id)) {
            const float value = GetRelicValue(relic->_id);
            if (value != 0) functions.push_back(relic->GetFunction(value));
        }
    }
    return functions;
}

std::optional<DateTime> StageProgress::GetRegistration(const DesignWorldData& world) const {
    if (world._eventOpenCondition == DesignWorldData::EventOpenCondition::None) return std::nullopt;
    return _findRegistration(world._id);
}
