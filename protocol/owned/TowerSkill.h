#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "tables/battle/DesignTowerSkill.h"

// A skill of the player's tower.
struct TowerSkill {
    using SkillType = DesignTowerSkillData::SkillType;

    int64_t _idx = 0;  // 0 until the player owns the skill
    SkillType _type{};
    int _level = 0;

    FIELDS(_idx, _type, _level)

    // Returns a placeholder for a skill that the player doesn't have yet.
    static TowerSkill EmptyBuild(SkillType type) { return {._type = type, ._level = 1}; }

    Row<DesignTowerSkillData> GetDesignTowerSkill() const;
    Row<DesignTowerSkillLevelData> GetDesignTowerSkillLevel() const;
    Row<DesignTowerSkillLevelData> GetDesignTowerNextLevel() const;  // null at the highest level
};
