#include "rules/Passes.h"

#include "protocol/missions/SpecialMissionData.h"
#include "tables/common/DesignCriteria.h"
#include "tables/missions/DesignSpecialMission.h"

bool Passes::IsOpenTime(const DesignSpecialMissionData& row, const SpecialMissionGroupData* record, DateTime now) {
    if (!record) return row.IsOpen(now);
    const bool isCutShort = row._forcedEnd == 1 && row._endDate <= record->_endDate;
    return row.IsOpen(now, record->_isPremium, isCutShort ? SpecialMissionGroupData::MinDate : record->_endDate);
}

bool Passes::IsShown(const DesignSpecialMissionData& row, const SpecialMissionGroupData* record, bool isGroupComplete,
                     DateTime now) {
    if (!record && (row.IsForNewOrReturningUser() || row.HasPersonalTimeLimit() || !row.CheckCondition())) return false;
    return row.isHideBeforeComplete ? isGroupComplete : IsOpenTime(row, record, now);
}

bool Passes::IsReported(int criteriaType) {
    return criteriaType != DesignCriteriaData::Lv && criteriaType != DesignCriteriaData::Login_Day_Count;
}
