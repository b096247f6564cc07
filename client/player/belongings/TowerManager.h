#pragma once

#include <vector>

#include "protocol/owned/Tower.h"
#include "protocol/owned/TowerSkill.h"

// The player's tower and its skills, of which one goes into battles.
class TowerManager {
public:
    Tower _tower;
    std::vector<TowerSkill> _towerSkillList;  // those owned

    const TowerSkill* GetTowerSkill(TowerSkill::SkillType type) const;  // none before it is owned
    // Takes the place of the one of its type. A skill that is not owned changes nothing.
    void UpdateTowerSkill(const TowerSkill& skill);

    void SetDeployTowerSkill(int64_t idx);
    const TowerSkill* GetDeployTowerSkill() const;

private:
    int64_t _deploySkill_idx = 0;
};
