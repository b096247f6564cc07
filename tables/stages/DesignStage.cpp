#include "tables/stages/DesignStage.h"

#include <algorithm>

#include "base/Contains.h"
#include "base/numbers/Random.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignWorld.h"

namespace {

std::optional<ItemReward> Draw(const std::vector<ItemReward>& rewards, const std::vector<int>& seeds,
                               bool withBlanks = true) {
    std::vector<ItemReward> candidates;
    std::vector<int> candidateSeeds;
    for (size_t i = 0; i < rewards.size(); ++i) {
        if (!withBlanks && rewards[i]._itemId == 0) continue;
        candidates.push_back(rewards[i]);
        candidateSeeds.push_back(i < seeds.size() ? seeds[i] : 0);
    }
    if (candidates.empty()) return std::nullopt;
    return candidates[Util::getRandomSeedValue(candidateSeeds)];
}

std::optional<ItemReward> FindReward(const std::vector<ItemReward>& rewards, int itemId, std::optional<int64_t> count) {
    for (auto& reward : rewards)
        if (reward._itemId == itemId && reward._count == count.value_or(reward._count)) return reward;
    return std::nullopt;
}

int NumberOf(const std::pair<const int, Row<DesignStageData>>& entry) {
    return entry.first;
}

}  // namespace

Row<DesignWorldData> DesignStageData::GetDesignWorld() const {
    return TableManager::Get<DesignWorld>().GetData(_worldId);
}

bool DesignStageData::IsSpecificReward() const {
    return !IsRelicReward() && !_randomRewardItemType.empty() && !_randomRewardItemValue.empty() &&
           !_randomRewardItemSeed.empty();
}

bool DesignStageData::IsReward() const {
    return !_rewardItemType.empty() && !_rewardItemValue.empty() && !_rewardItemSeed.empty();
}

std::vector<ItemReward> DesignStageData::GetRewardList() const {
    return MakeRewards(_rewardItemType, _rewardItemValue);
}

std::vector<ItemReward> DesignStageData::GetSpeicificRewardList() const {
    if (!IsSpecificReward()) return {};
    return MakeRewards(_randomRewardItemType, _randomRewardItemValue);
}

std::optional<ItemReward> DesignStageData::GetRandomReward() const {
    return Draw(GetRewardList(), _rewardItemSeed);
}

std::optional<ItemReward> DesignStageData::GetRandomSpecificReward(bool itemUse) const {
    return Draw(GetSpeicificRewardList(), _randomRewardItemSeed, !itemUse);
}

std::optional<ItemReward> DesignStageData::ValidateRandomReward(int itemId, std::optional<int64_t> count) const {
    return FindReward(GetRewardList(), itemId, count);
}

std::optional<ItemReward> DesignStageData::ValidateSpecificRandomReward(int itemId,
                                                                        std::optional<int64_t> count) const {
    return FindReward(GetSpeicificRewardList(), itemId, count);
}

bool DesignStageData::IsTimeDefence() const {
    return _victoryType == VictoryType::TimeDefence || _victoryType == VictoryType::Boss_TimeDefence;
}

bool DesignStageData::IsTimeAttack() const {
    return _victoryType == VictoryType::TimeAttack || _victoryType == VictoryType::Boss_TimeAttack;
}

bool DesignStageData::HasTarget() const {
    return _victoryType == VictoryType::TargetKill || _victoryType == VictoryType::Boss ||
           _victoryType == VictoryType::Boss_TimeDefence || _victoryType == VictoryType::Boss_TimeAttack;
}

bool DesignStageData::IsHidden() const {
    return !_hidden.empty() && !Util::Contains(_hidden, 0);
}

int DesignStageData::NextOpenStageId() const {
    auto& stages = TableManager::Get<DesignStage>();
    auto world = GetDesignWorld();
    if (!world) return 0;
    if (world->_worldMakeType == DesignWorldData::WorldMakeType::Fragment) {
        auto& next = stages.GetNextStage(_worldId, _stage);
        return next.size() == 1 ? next[0]->_id : 0;
    }
    auto next = stages.GetStage(_worldId, _stage + 1);
    return next ? next->_id : 0;
}

bool DesignStage::IsClear(int stageId) {
    auto stage = TableManager::Get<DesignStage>().GetData(stageId);
    return stage && PlayerFacts::Get().IsClear(stage->_worldId, stage->_stage);
}

Row<DesignStageData> DesignStage::GetStage(int worldId, int stage) const {
    return Find(GetDataFromWorld(worldId), stage);
}

int DesignStage::GetFirstStage(int worldId) const {
    auto& stages = GetDataFromWorld(worldId);
    return stages.empty() ? 0 : std::ranges::min_element(stages, {}, NumberOf)->first;
}

int DesignStage::GetLastStage(int worldId) const {
    auto& stages = GetDataFromWorld(worldId);
    return stages.empty() ? 0 : std::ranges::max_element(stages, {}, NumberOf)->first;
}

std::vector<Row<DesignStageData>> DesignStage::FindStage(int startId, int endId) const {
    std::vector<Row<Data>> stages;
    for (auto& row : _data)
        if (startId <= row->_id && row->_id <= endId) stages.push_back(row);
    return stages;
}

const std::vector<Row<DesignStageData>>& DesignStage::GetNextStage(int worldId, int stage) const {
    return Find(Find(_dicOpenStageData, worldId), stage);
}

bool DesignStage::CheckRow(Data& row) {
    constexpr int speed = 51, autoPlay = 52;  // these items can never be banned
    for (int item : {speed, autoPlay}) {
        auto found = std::find(row._banItem.begin(), row._banItem.end(), item);
        if (found != row._banItem.end()) row._banItem.erase(found);
    }
    return true;
}

void DesignStage::CalcRow(Data& row) {
    AddUnique(_dicDataWorld[row._worldId], row._stage, &row);
    for (int opener : row._openStage) _dicOpenStageData[row._worldId][opener].push_back(&row);
}

MAKE_TABLE(DesignStage)
