#include "tables/missions/DesignMissionList.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"

Row<DesignMissionData> DesignMissionListData::GetDesignMission() const {
    return TableManager::Get<DesignMission>().GetData(_missionId);
}

bool DesignMissionListData::CheckCondition(int condition1, int condition2) const {
    return _criteriaData.IsCondition1(condition1) && condition2 == _criteriaData._condition2();
}

std::vector<Row<DesignMissionListData>> DesignMissionList::GetMissionListFromCriteria(int criteriaType) const {
    return Select([&](const Data& row) { return row._criteriaData._type == criteriaType; });
}

std::vector<Row<DesignMissionListData>> DesignMissionList::GetMissionListFromCriteria(int missionId,
                                                                                      int criteriaType) const {
    auto tasks = GetMissionListWithMissionId(missionId);
    std::erase_if(tasks, [&](auto& row) { return row->_criteriaData._type != criteriaType; });
    return tasks;
}

void DesignMissionList::CalcRepeatedRow(Data& row) {
    Log::Format("{0} - CalcData duplicate id: {1}", {"DesignMissionList", row._id});
}

MAKE_TABLE(DesignMissionList)
