#include "tables/DesignEnemyPattern.h"

void DesignEnemyPattern::CalcData() {
    for (auto& row : _data) _dicData[row->_enemyPatternId].push_back(row);
}
