#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "tables/battle/DesignTowerSkill.h"

// A skill of the player's tower.
struct TowerSkill {
    using SkillType = DesignTowerSkillData::SkillType;

    int64_t _idx = 0;  // 0 before it is owned
    SkillType _type{};
    int _level = 0;

    FIELDS(_idx, _type, _level)

    // Stands for a skill that the player does not have yet.
    static TowerSkill EmptyBuild(SkillType type) { return {._type = type, ._level = 1}; }

    Row<DesignTowerSkillData> GetDesignTowerSkill() const;
    Row<DesignTowerSkillLevelData> GetDesignTowerSkillLevel() const;
    Row<DesignTowerSkillLevelData> GetDesignTowerNextLevel() const;  // none at the top
};
