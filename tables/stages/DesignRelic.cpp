#include "tables/stages/DesignRelic.h"

#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"

std::vector<Row<DesignStageData>> DesignRelicData::GetStages() const {
    return TableManager::Get<DesignStage>().FindStage(_relicItemStartStage, _relicItemEndStage);
}

Row<DesignRelicData> DesignRelic::FindRelicFromStage(int stageId) const {
    for (auto& row : _data)
        if (row->_relicItemStartStage <= stageId && stageId <= row->_relicItemEndStage) return row;
    return nullptr;
}

void DesignRelic::CalcRow(Data& row) {
    _dicGroupData[row._relicGroup].push_back(&row);
    if (row._relicItemStartStage == row._relicItemEndStage)
        _dicArtifactData.try_emplace(row._relicItemStartStage, &row);
}

MAKE_TABLE(DesignRelic)
MAKE_TABLE(DesignRelicGroup)
