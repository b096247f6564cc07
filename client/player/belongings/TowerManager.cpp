#include "client/player/belongings/TowerManager.h"

#include <algorithm>

namespace {

const TowerSkill* Find(const std::vector<TowerSkill>& skills, auto member, auto value) {
    auto found = std::ranges::find(skills, value, member);
    return found == skills.end() ? nullptr : &*found;
}

}  // namespace

const TowerSkill* TowerManager::GetTowerSkill(TowerSkill::SkillType type) const {
    return Find(_towerSkillList, &TowerSkill::_type, type);
}

void TowerManager::UpdateTowerSkill(const TowerSkill& skill) {
    if (skill._idx <= 0) return;
    auto old = std::ranges::find(_towerSkillList, skill._type, &TowerSkill::_type);
    if (old != _towerSkillList.end()) _towerSkillList.erase(old);
    _towerSkillList.push_back(skill);
}

void TowerManager::SetDeployTowerSkill(int64_t idx) {
    if (_towerSkillList.empty()) return;
    _deploySkill_idx = Find(_towerSkillList, &TowerSkill::_idx, idx) ? idx : 0;
}

const TowerSkill* TowerManager::GetDeployTowerSkill() const {
    return _deploySkill_idx > 0 ? Find(_towerSkillList, &TowerSkill::_idx, _deploySkill_idx) : nullptr;
}
