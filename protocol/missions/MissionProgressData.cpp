#include "protocol/missions/MissionProgressData.h"

#include <limits>

#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"

MissionProgressData::MissionProgressData(const DesignMissionListData& row, DateTime now)
    : _missionListId(row._id), _missionId(row._missionId), _progressTime(now) {}

Row<DesignMissionListData> MissionProgressData::GetDesignMissionList() const {
    return _missionListId > 0 ? TableManager::Get<DesignMissionList>().GetData(_missionListId) : nullptr;
}

Row<DesignMissionData> MissionProgressData::GetDesignMission() const {
    return _missionId > 0 ? TableManager::Get<DesignMission>().GetData(_missionId) : nullptr;
}

int64_t MissionProgressData::GetMaxValue() const {
    auto row = GetDesignMissionList();
    return row ? row->_criteriaData._value : 0;
}

int64_t MissionProgressData::GetCap() const {
    if (!IsRepeat()) return GetMaxValue();
    if (RepeatLimit() <= 0) return std::numeric_limits<int64_t>::max();
    return GetMaxValue() * (RepeatLimit() - _rewardCount);
}

bool MissionProgressData::IsRepeat() const {
    return GetDesignMissionList()->_repeat == 1;
}

int MissionProgressData::RepeatLimit() const {
    return GetDesignMissionList()->_repeatLimit;
}
