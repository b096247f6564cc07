#include "protocol/missions/AchievementData.h"

#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"

AchievementData::AchievementData(const DesignAchievementData& row, DateTime now)
    : _stepGroup(row._stepGroup),
      _step(row._step),
      _lastProgressTime(now),
      _isReplay(row._replay),
      _isRepetition(row._repetition) {}

Row<DesignAchievementData> AchievementData::GetDesignAchievement() const {
    return _stepGroup > 0 ? TableManager::Get<DesignAchievement>().GetStep(_stepGroup, _step) : nullptr;
}

int64_t AchievementData::GetMaxValue() const {
    auto row = GetDesignAchievement();
    return row ? row->_criteriaData._value : 0;
}

int64_t AchievementData::GetRewardCount() const {
    auto row = GetDesignAchievement();
    if (row->_repetition == 0 || !IsCondition()) return row->_rewardItemValue;
    return GetMaxValue() == 0 ? 0 : row->_rewardItemValue * (_curValue / GetMaxValue());
}

bool AchievementData::IsOfEarlierDay(DateTime now) const {
    return GetDesignAchievement()->_replay > 0 && _lastProgressTime.Date() != now.Date();
}
