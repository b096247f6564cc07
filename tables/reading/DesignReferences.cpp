#include "tables/reading/DesignReferences.h"

#include "tables/common/DesignCriteria.h"

bool CriteriaData::IsCondition1(int condition) const {
    if (_type == DesignCriteriaData::Battle_Summon_Count_Price) return condition >= _condition1();
    return condition == _condition1();
}

std::vector<ItemReward> MakeRewards(const std::vector<int>& itemIds, const std::vector<int64_t>& counts) {
    std::vector<ItemReward> rewards;
    for (size_t i = 0; i < std::min(itemIds.size(), counts.size()); ++i) rewards.push_back({itemIds[i], counts[i]});
    return rewards;
}

DateTime DateHour::On(DateTime day) const {
    return day.Date() + TimeSpan((Hour() * 60 + Minute()) * 60 * TimeSpan::ticksPerSecond);
}

bool DateHour::IsActive(DateHour startHour, DateHour endHour, DateTime curTime) {
    if (startHour == MinValue() && endHour == MaxValue()) return true;
    return startHour.On(curTime) <= curTime && curTime <= endHour.On(curTime).AddSeconds(59);
}
