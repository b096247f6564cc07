#include "tables/characters/DesignUpgrade.h"

#include "base/numbers/Decimal.h"
#include "tables/TableManager.h"

int DesignUpgradeData::MaxLevel() const {
    int max = 0;
    for (auto& row : TableManager::Get<DesignUpgradeLevel>().GetTypeList(_levelupType))
        max = std::max(max, row->_level);
    return max;
}

float DesignUpgradeData::GetFunctionValue(int level) const {
    if (level <= 0) return 0;
    return (Decimal(_contentsFunctionValue) + Decimal(_contentsFunctionPlusValue) * Decimal(level - 1)).ToFloat();
}

std::vector<Row<DesignUpgradeData>> DesignUpgrade::GetSort() const {
    auto rows = _data;
    std::ranges::stable_sort(rows, {}, [](auto& row) { return std::pair(row->_order, row->_id); });
    return rows;
}

MAKE_TABLE(DesignUpgrade)
MAKE_TABLE(DesignUpgradeLevel)
