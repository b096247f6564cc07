#include "protocol/missions/MissionData.h"

#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"

MissionData::MissionData(const DesignMissionData& row, DateTime now)
    : _missionId(row._id),
      _startDate(now),
      _endDate(row._endDate),
      _replay(static_cast<int>(row._replay)),
      _stepGroupId(row._stepGroup),
      _step(row._step) {}

Row<DesignMissionData> MissionData::GetDesignMission() const {
    return TableManager::Get<DesignMission>().GetData(_missionId);
}

DateTime MissionData::GetEndDate() const {
    if (_endDate != MinEndDate) return _endDate;
    auto row = GetDesignMission();
    return row->HasPersonalTimeLimit() ? row->GetPersonalEnd(_startDate) : row->_endDate;
}

bool MissionData::IsOpenTime(DateTime curTime) const {
    return _endDate != MinEndDate ? curTime < _endDate : curTime <= GetEndDate();
}
