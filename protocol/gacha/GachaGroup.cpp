#include "protocol/gacha/GachaGroup.h"

GachaGroup GachaGroup::Copy() const {
    GachaGroup copy = *this;
    copy._isActive = false;
    copy._gachaBonusGroupId = copy._bonusResetCount = 0;
    copy._bonusRewardPoint = copy._bonusRewardCount = {};
    copy._stepGroupList.reset();
    for (auto* pool : {&copy._gachaDataList, &copy._lastGachaDataList})
        for (auto& entry : *pool) entry = entry.Copy();
    return copy;
}

bool GachaGroup::IsEndInSight(DateTime curTime) const {
    constexpr int maxDays = 60;
    return (_endTime - curTime).Days() <= maxDays;
}

std::vector<ItemReward> GachaGroup::GetEventItemRewardList(int buyCount) const {
    const int64_t count = int64_t{buyCount} * _eventRewardItemCount;
    if (_eventRewardItemId <= 0 || count <= 0) return {};
    return {{_eventRewardItemId, count}};
}

int64_t GachaGroup::GetPreSalePrice(const GachaGroup& groupData, int64_t price) {
    if (!groupData.IsGachaType(eSale) || groupData._salePercent >= 100) return price;
    return price * 100 / (100 - groupData._salePercent);
}

int GachaGroup::GetMaxStep() const {
    const auto chain = _stepGroupList.lock();
    return chain ? static_cast<int>(chain->size()) : 0;
}

Shared<GachaGroup> GachaGroup::GetCurrentStep(const StepRecords& recordList) const {
    const auto chain = _stepGroupList.lock();
    if (!chain || chain->empty()) return nullptr;
    for (auto& [step, group] : *chain) {
        const auto record = recordList.find(step);
        if (record == recordList.end() || group->_stepCompleteValue <= 0) return group;
        if (record->second.GetStepCount(*this) < group->_stepCompleteValue) return group;
    }
    return chain->rbegin()->second;
}

Shared<GachaGroup> GachaGroup::GetNextStep(const GachaGroup* gachaGroup) const {
    const auto chain = _stepGroupList.lock();
    if (!chain || !gachaGroup || !chain->contains(gachaGroup->_step + 1)) return nullptr;
    return chain->at(gachaGroup->_step + 1);
}
