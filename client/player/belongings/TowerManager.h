#pragma once

#include <vector>

#include "protocol/owned/Tower.h"
#include "protocol/owned/TowerSkill.h"

// The player's tower and its skills, one of which is used in battles.
class TowerManager {
public:
    Tower _tower;
    std::vector<TowerSkill> _towerSkillList;  // owned skills

    const TowerSkill* GetTowerSkill(TowerSkill::SkillType type) const;  // null if the player doesn't own the skill
    // Adds the skill, or replaces the one of its type. A skill whose _idx is 0 isn't owned, and is ignored.
    void UpdateTowerSkill(const TowerSkill& skill);

    void SetDeployTowerSkill(int64_t idx);
    const TowerSkill* GetDeployTowerSkill() const;

private:
    int64_t _deploySkill_idx = 0;
};
