#pragma once

#include "tables/reading/TableBase.h"

// How auto play decides while the ratio of the player's strength to the enemy's is within a range.
struct DesignAutoPlaySettingData {
    int _state = 0;  // state 4 also applies if no row covers the ratio
    float _riskMinimumValue = 0, _riskMaximumValue = 0;
    // Heroes already count towards the player's strength if their price can be earned within this many seconds.
    int _bookedAllySummonSecond = 0;
    // Auto play prefers heroes that can hit flyers if flyers make up at least _airMonsterRate of the enemy's strength,
    // and the player's strength against them is less than _airAttackAvailableAllyRate of theirs.
    float _airMonsterRate = 0;
    float _airAttackAvailableAllyRate = 0;
    // The tower's arrow or barrier skill is used if the player's strength relative to the enemies in its area is below
    // _autoSkillUseRateCondition, or after enemies have been in reach for _autoTopSkillTimeCondition seconds.
    float _autoSkillUseRateCondition = 0;
    float _autoTopSkillTimeCondition = 0;
    // Only for state 3: the stone is upgraded once the player's attack, defence and health all exceed the enemy's by
    // this factor.
    float _stoneUpgradeRate = 0;

    COLUMNS(_state, _riskMinimumValue, _riskMaximumValue, _bookedAllySummonSecond, _airMonsterRate,
            _airAttackAvailableAllyRate, _autoSkillUseRateCondition, _autoTopSkillTimeCondition, _stoneUpgradeRate)
};

class DesignAutoPlaySetting : public Table<DesignAutoPlaySettingData, &DesignAutoPlaySettingData::_state> {
public:
    Row<Data> FindData(float stageRate) const;
};
