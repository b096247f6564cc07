#include "protocol/owned/TowerSkill.h"

#include "tables/TableManager.h"

Row<DesignTowerSkillData> TowerSkill::GetDesignTowerSkill() const {
    return TableManager::Get<DesignTowerSkill>().GetDataType(_type);
}

Row<DesignTowerSkillLevelData> TowerSkill::GetDesignTowerSkillLevel() const {
    return TableManager::Get<DesignTowerSkillLevel>().GetData(_type, _level);
}

Row<DesignTowerSkillLevelData> TowerSkill::GetDesignTowerNextLevel() const {
    return TableManager::Get<DesignTowerSkillLevel>().GetData(_type, _level + 1);
}
