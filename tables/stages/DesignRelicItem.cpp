#include "tables/stages/DesignRelicItem.h"

#include "base/numbers/Random.h"
#include "tables/TableManager.h"

int DesignRelicItemData::GetRandomGrade(int curGrade, std::span<const int> additionSeed) const {
    std::vector<int> grades, seeds;
    for (int i = 0; i < static_cast<int>(std::min(_grades.size(), _seeds.size())); ++i) {
        if (i != 0 && i <= curGrade) continue;
        grades.push_back(_grades[i]);
        seeds.push_back(_seeds[i] + (i < static_cast<int>(additionSeed.size()) ? additionSeed[i] : 0));
    }
    return grades.empty() ? 0 : grades[Util::getRandomSeedValue(seeds)];
}

float DesignRelicItemData::GetContentsFunctionValue(int grade) const {
    return grade >= 0 && grade < static_cast<int>(_contentsFunctionValue.size()) ? _contentsFunctionValue[grade] : 0;
}

int DesignRelicItemData::GetGradeRewardClearCount(int playCount) const {
    auto above = std::find_if(_rewardClearCount.begin(), _rewardClearCount.end(),
                              [&](int clears) { return clears > playCount; });
    int reached = static_cast<int>(above - _rewardClearCount.begin());
    return std::min(std::max(reached - 1, 0), GetMaxGrade());
}

MAKE_TABLE(DesignRelicItem)
MAKE_TABLE(DesignRelicItemGrade)
