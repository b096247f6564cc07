#include "rules/Passes.h"

#include "protocol/missions/SpecialMissionData.h"
#include "tables/common/DesignCriteria.h"
#include "tables/missions/DesignSpecialMission.h"

bool Passes::IsOpenTime(const DesignSpecialMissionData& row, const SpecialMissionGroupData* record, DateTime now) {
    if (!record) return row.IsOpen(now);
    const bool isCutShort = row._forcedEnd == 1 && row._endDate <= record->_endDate;
    return row.IsOpen(now, record->_isPremium, isCutShort ? SpecialMissionGroupData::MinDate : record->_endDate);
}

bool Passes::NeedsNoStart(const DesignSpecialMissionData& row) {
    using enum PlayerCondition::ConditionType;
    return row._conditionType != NewUser && row._conditionType != ReturnUser && row._timeLimit <= 0 &&
           row._dayLimit <= 0 && row.CheckCondition();
}

bool Passes::IsReported(int criteriaType) {
    return criteriaType != DesignCriteriaData::Lv && criteriaType != DesignCriteriaData::Login_Day_Count;
}
