#include "tables/server/DesignGachaData.h"

#include "tables/TableManager.h"

std::vector<Row<DesignGachaEntry>> DesignGachaData::GetPool(int groupId) const {
    return Select([=](const Data& row) { return row._groupId == groupId; });
}

bool DesignGachaData::CheckRow(Data& row) {
    if (row._characterId > 0) return true;
    throw std::invalid_argument(
        fmt::format("DesignGachaData._characterId abnormal - {},{},{}", row._idx, row._groupId, row._characterId));
}

MAKE_TABLE(DesignGachaData)
