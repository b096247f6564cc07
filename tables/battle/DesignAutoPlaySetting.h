#pragma once

#include "tables/reading/TableBase.h"

// How the automatic play decides while the battle's strength, own to enemy, lies in a range.
struct DesignAutoPlaySettingData {
    int _state = 0;  // 4 is for a strength that no row covers
    float _riskMinimumValue = 0, _riskMaximumValue = 0;
    int _bookedAllySummonSecond = 0;        // a summon that is ready within these seconds counts already
    float _airMonsterRate = 0;              // share of flying enemies from which it answers them
    float _airAttackAvailableAllyRate = 0;  // while its own side is weaker against them than this
    float _autoSkillUseRateCondition = 0;   // strength below which the tower's skill is used at once
    float _autoTopSkillTimeCondition = 0;   // else once enemies were in reach for these seconds
    float _stoneUpgradeRate = 0;            // strength above which the stone is raised

    COLUMNS(_state, _riskMinimumValue, _riskMaximumValue, _bookedAllySummonSecond, _airMonsterRate,
            _airAttackAvailableAllyRate, _autoSkillUseRateCondition, _autoTopSkillTimeCondition, _stoneUpgradeRate)
};

class DesignAutoPlaySetting : public Table<DesignAutoPlaySettingData, &DesignAutoPlaySettingData::_state> {
public:
    Row<Data> FindData(float stageRate) const;
};
