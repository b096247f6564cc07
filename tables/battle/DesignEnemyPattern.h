#pragma once

#include "base/Shared.h"
#include "tables/reading/TableBase.h"

struct Character;
struct DesignStageData;

// One line of a pattern by which a stage sends its enemies: when it is active, whom it sends, and how often.
struct DesignEnemyPatternData {
    // By the battle's time, by the share of hit points that the enemy tower has left, or by the hits that it took.
    enum class PetternActiveTimingType { Time, TowerHP, TowerAttackCount };

    int _id = 0;
    int _enemyPatternId = 0;  // shared by all lines of a pattern
    PetternActiveTimingType _petternActiveTimingType{};
    float _petternActiveTimingTypeValue = 0;
    float _startTime = 0, _endTime = 0;  // in the battle; 0 has no end

    int _characterGroupId = 0;  // a member of the stage's group
    int _characterLevel = 0;
    std::vector<int> _addSkillId;
    int _summonEnemyAmount = 0;      // in a wave
    float _summonEnemyCooltime = 0;  // between them
    int _activeSkillId = 0;
    std::vector<ContentsFunctionData> _contentsFunctionData;  // from each wave on, for so many seconds
    float _contentsFunctionTime = 0;

    int _repeat = 0;      // waves; 0 has no end
    float _interval = 0;  // between them
    // After so many waves the interval gets shorter by the value, and does so a number of times at most.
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

    // The enemy that this line sends in that stage, with the skills that line and stage add; none when the stage's
    // group lacks the member. Defined with the records.
    Shared<Character> GetCharacter(const DesignStageData& designStage) const;
};

class DesignEnemyPattern : public RowTable<DesignEnemyPatternData> {
public:
    // All lines of that pattern.
    const std::vector<Row<Data>>& GetData(int enemyPatternId) const { return Find(_dicData, enemyPatternId); }

    void CalcData() override;

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicData;
};
