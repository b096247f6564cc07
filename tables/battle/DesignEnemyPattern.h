#pragma once

#include "base/Shared.h"
#include "tables/reading/TableBase.h"

struct Character;
struct DesignStageData;

// One line of an enemy pattern: when it is active, which enemy it sends into the stage and how often.
struct DesignEnemyPatternData {
    // Active between two times of the battle, once the enemy tower's health has fallen to a given share, or once that
    // tower has been hit a given number of times.
    enum class PetternActiveTimingType { Time, TowerHP, TowerAttackCount };

    int _id = 0;
    int _enemyPatternId = 0;  // shared by all lines of a pattern
    PetternActiveTimingType _petternActiveTimingType{};
    float _petternActiveTimingTypeValue = 0;
    float _startTime = 0, _endTime = 0;  // seconds since the battle began; an end of 0 means no end

    int _characterGroupId = 0;  // the enemy's id within the stage's character group
    int _characterLevel = 0;
    std::vector<int> _addSkillId;
    int _summonEnemyAmount = 0;      // enemies per wave
    float _summonEnemyCooltime = 0;  // seconds between the enemies of a wave
    int _activeSkillId = 0;
    // Modifiers that each wave activates for _contentsFunctionTime seconds.
    std::vector<ContentsFunctionData> _contentsFunctionData;
    float _contentsFunctionTime = 0;

    int _repeat = 0;      // number of waves; 0 for no limit
    float _interval = 0;  // seconds between waves
    // Every _intervalGrowCount waves, the interval becomes shorter by _intervalGrowValue seconds, at most
    // _intervalGrowMax times.
    int _intervalGrowCount = 0;
    float _intervalGrowValue = 0;
    int _intervalGrowMax = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _enemyPatternId, _petternActiveTimingType, _petternActiveTimingTypeValue, _characterGroupId,
                    _characterLevel, _addSkillId, _summonEnemyAmount, _summonEnemyCooltime, _activeSkillId,
                    _contentsFunctionTime, _repeat, _interval, _intervalGrowCount, _intervalGrowValue, _intervalGrowMax,
                    _startTime, _endTime);
        f.Functions("contentsFunctionId", "contentsFunctionCondition", "contentsFunctionValue",
                    self._contentsFunctionData);
    }

    // Returns the enemy that this line sends in a stage, with the extra skills from both the line and the stage.
    // Returns null if the stage's character group doesn't contain the enemy. Defined in protocol/owned/MakeObjects.cpp.
    Shared<Character> GetCharacter(const DesignStageData& designStage) const;
};

class DesignEnemyPattern : public RowTable<DesignEnemyPatternData> {
public:
    // Returns all lines of a pattern.
    const std::vector<Row<Data>>& GetData(int enemyPatternId) const { return Find(_dicData, enemyPatternId); }

    void CalcData() override;

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicData;
};
