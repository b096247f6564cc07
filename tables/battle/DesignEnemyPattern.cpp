#include "tables/battle/DesignEnemyPattern.h"

#include "tables/TableManager.h"

void DesignEnemyPattern::CalcData() {
    for (auto& row : _data) _dicData[row->_enemyPatternId].push_back(row);
}

MAKE_TABLE(DesignEnemyPattern)
