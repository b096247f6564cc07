#include "rules/GachaOffers.h"

#include "base/FindValue.h"
#include "base/time/GameClock.h"

void GachaOffers::SetGachaGroupList(const Groups& list) {
    for (auto& group : list) _gachaGroupList[group->_idx] = group;

    // Refill the existing chain objects instead of replacing them: offers still held by a window then use the new
    // chain.
    for (auto& [stepGroup, chain] : _gachaStepUpList) chain->clear();
    for (auto& [idx, group] : _gachaGroupList) {
        group->_stepGroupList.reset();
        if (group->_stepGroup <= 0) continue;
        auto& chain = _gachaStepUpList[group->_stepGroup];
        if (!chain) chain = MakeShared<GachaGroup::Chain>();
        (*chain)[group->_step] = group;
        group->_stepGroupList = chain;
    }
}

void GachaOffers::SetGachaRecordList(const std::vector<GachaRecord>& list) {
    for (auto& record : list) SetGachaRecord(record);
}

GachaOffers::Groups GachaOffers::GetGachaList() const {
    Groups groups;
    for (auto& [idx, group] : _gachaGroupList) groups.push_back(group);
    return groups;
}

GachaOffers::Groups GachaOffers::GetActiveGachaList() const {
    const DateTime now = Util::GetCurrentTime();
    Groups groups = GetGachaList();
    std::erase_if(groups, [&](auto& group) { return !group->IsActiveTime(now) || !IsCurrent(*group); });
    return groups;
}

Shared<GachaGroup> GachaOffers::GetGachaGroup(int gachaIdx) const {
    auto* group = Util::FindValue(_gachaGroupList, gachaIdx);
    return group ? *group : nullptr;
}

const GachaRecord* GachaOffers::GetGachaRecord(int gachaIdx) const {
    return Util::FindValue(_gachaRecordList, gachaIdx);
}

GachaGroup::StepRecords GachaOffers::GetGachaStepRecord(int stepGroup) const {
    GachaGroup::StepRecords records;
    for (auto& [idx, group] : _gachaGroupList)
        if (auto* record = GetGachaRecord(idx); record && group->_stepGroup == stepGroup)
            records[group->_step] = *record;
    return records;
}

Shared<GachaGroup> GachaOffers::GetCurrentStep(const GachaGroup& gachaGroup) const {
    return gachaGroup.GetCurrentStep(GetGachaStepRecord(gachaGroup._stepGroup));
}

Shared<GachaGroup> GachaOffers::GetCurrentStep(int gachaGroupIdx) const {
    const auto group = GetGachaGroup(gachaGroupIdx);
    return group ? GetCurrentStep(*group) : nullptr;
}

bool GachaOffers::IsCurrent(const GachaGroup& gachaGroup) const {
    return gachaGroup._stepGroup <= 0 || GetCurrentStep(gachaGroup).get() == &gachaGroup;
}

std::optional<int64_t> GachaOffers::PullsToNextStep(const GachaGroup& gachaGroup) const {
    const auto current = GetCurrentStep(gachaGroup);
    if (!gachaGroup.GetNextStep(current.get())) return std::nullopt;
    const auto* record = GetGachaRecord(current->_idx);
    return std::max<int64_t>(0, current->_stepCompleteValue - (record ? record->GetStepCount(*current) : 0));
}

bool GachaOffers::IsFreeReady(const GachaGroup& gachaGroup, int marginSeconds) const {
    if (!gachaGroup._isSingleGacha || gachaGroup._freeSaleCoolTime <= 0) return false;
    const auto* record = GetGachaRecord(gachaGroup._idx);
    return !record ||
           record->_changeTime.AddSeconds(gachaGroup._freeSaleCoolTime + marginSeconds) < Util::GetCurrentTime();
}

int64_t GachaOffers::GetBuyCount(const GachaGroup& gachaGroup) const {
    const auto* record = GetGachaRecord(gachaGroup._idx);
    return record ? record->GetBuyCount(gachaGroup) : 0;
}

bool GachaOffers::IsWithinLimit(const GachaGroup& gachaGroup, int64_t morePulls) const {
    return gachaGroup._limitCount <= 0 || GetBuyCount(gachaGroup) + morePulls <= gachaGroup._limitCount;
}
