#pragma once

// The values against which the conditions of a hot time are checked. The caller fills in the known ones.
struct EventBuffUserValue {
    bool _isCondition = true;  // false: ignores the conditions of the buffs
    int _teamLevel = 0;        // 0 for the player's own level
    int _characterId = 0;
    int _characterLevel = 0;
    int _towerLevel = 0;
    int _skillLevel = 0;  // level of the tower's skill
    int _skillId = 0;
    int _upgradeLevel = 0;
    int _upgradeId = 0;
    int _itemId = 0;
    int _worldId = 0;
    int _stageId = 0;
    int _relicGrade = 0;
};
