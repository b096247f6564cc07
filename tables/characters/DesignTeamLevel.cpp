#include "tables/characters/DesignTeamLevel.h"

#include "tables/TableManager.h"

Row<DesignTeamLevelData> DesignTeamLevelData::PrevLevel() const {
    return _teamLevel > 1 ? TableManager::Get<DesignTeamLevel>().GetData(_teamLevel - 1) : nullptr;
}

Row<DesignTeamLevelData> DesignTeamLevelData::NextLevel() const {
    auto& table = TableManager::Get<DesignTeamLevel>();
    return IsMaxLevel() ? table.GetMaxLevel() : table.GetData(_teamLevel + 1);
}

int64_t DesignTeamLevelData::StartExp() const {
    auto below = PrevLevel();
    return below ? below->_teamExp : 0;
}

int DesignTeamLevelData::MaxLevel() const {
    auto row = TableManager::Get<DesignTeamLevel>().GetMaxLevel();
    return row ? row->_teamLevel : 0;
}

Row<DesignTeamLevelData> DesignTeamLevel::GetLevel(int64_t exp) const {
    if (_data.empty()) return nullptr;
    auto found = std::ranges::find_if(_data, [&](auto& row) { return row->_teamExp > exp; });
    return found != _data.end() ? *found : _data.back();
}

MAKE_TABLE(DesignTeamLevel)
