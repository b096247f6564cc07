#include "tables/battle/DesignSkillFunction.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "tables/TableManager.h"

void DesignSkillFunction::CalcData() {
    for (auto& row : _data) _dicData[row->_id].push_back(row);
}

bool DesignSkillFunction::CheckRow(Data& row) {
    if (row._targetFilterType.size() != row._targetFilterValue.size())
        Log::Format("{0} - {1} Temp._targetFilterType.Count != Temp._targetFilterValue.Count", {row._id, "LoadXml"});
    return true;
}

MAKE_TABLE(DesignSkillFunction)
