#include "tables/battle/DesignAutoPlaySetting.h"

#include "tables/TableManager.h"

Row<DesignAutoPlaySettingData> DesignAutoPlaySetting::FindData(float stageRate) const {
    for (auto& row : _data)
        if (row->_riskMinimumValue <= stageRate && stageRate <= row->_riskMaximumValue) return row;
    return nullptr;
}

MAKE_TABLE(DesignAutoPlaySetting)
