#include "tables/missions/DesignAchievement.h"

#include "base/Contains.h"
#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "tables/TableManager.h"

bool DesignAchievementData::CheckCondition(int condition1, int condition2) const {
    return (condition1 <= 0 || _criteriaData.IsCondition1(condition1)) &&
           (condition2 <= 0 || condition2 == _criteriaData._condition2());
}

std::vector<Row<DesignAchievementData>> DesignAchievement::GetMissionListFromCriteria(int criteriaType) const {
    return Select([&](const Data& row) { return row._criteriaData._type == criteriaType; });
}

const std::vector<int>& DesignAchievement::GetCategoryGroupList(Data::CategoryType category) const {
    auto& groups = Find(_dicCategoryData, static_cast<int>(category));
    if (groups.empty()) Log::Normal("No Category Achievement");
    return groups;
}

std::vector<Row<DesignAchievementData>> DesignAchievement::GetDaliyList() const {
    return Select([](const Data& row) { return row._replay == 1; });
}

Row<DesignAchievementData> DesignAchievement::GetDayCompleteReward(std::optional<int> day) const {
    for (int stepGroup : Find(_dicCategoryData, static_cast<int>(Data::CategoryType::New7Day))) {
        auto first = GetStepGroup(stepGroup).empty() ? nullptr : GetStepGroup(stepGroup)[0];
        if (first && (day ? first->_day == *day : first->_completeRewardItemType > 0)) return first;
    }
    return nullptr;
}

void DesignAchievement::CalcRow(Data& row) {
    StepTable::CalcRow(row);
    auto& groups = _dicCategoryData[static_cast<int>(row._category)];
    if (!Util::Contains(groups, row._stepGroup)) groups.push_back(row._stepGroup);
    if (row._category == Data::CategoryType::New7Day && row._day > 0) _dicDayAchievemtData[row._day].push_back(&row);
}

void DesignAchievement::CalcRepeatedRow(Data& row) {
    Log::Format("{0} - CalcData duplicate id: {1}", {"DesignAchievement", row._id});
}

MAKE_TABLE(DesignAchievement)
