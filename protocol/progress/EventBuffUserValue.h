#pragma once

// For whom and for what a hot time is asked. The caller fills in what it knows.
struct EventBuffUserValue {
    bool _isCondition = true;  // false: whatever the conditions of the buffs say
    int _teamLevel = 0;        // 0 stands for the player's
    int _characterId = 0;
    int _characterLevel = 0;
    int _towerLevel = 0;
    int _skillLevel = 0;  // of the tower's skill
    int _skillId = 0;
    int _upgradeLevel = 0;
    int _upgradeId = 0;
    int _itemId = 0;
    int _worldId = 0;
    int _stageId = 0;
    int _relicGrade = 0;
};
