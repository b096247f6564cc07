#pragma once

#include <vector>

#include "base/Shared.h"
#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class BattleData;
class UILabel;
struct Character;
struct DesignEnemyPatternData;

// Plays the enemy's side by sending the waves of the stage's patterns. Also keeps the battle's clock.
class BattleEnemySummon : public Component {
public:
    void Init(BattleData& battleData);
    float GetTime() const { return _time; }  // in seconds, without pauses

    void Update() override;

private:
    static constexpr float maxSeconds = 999'999;

    struct PatternData {
        Row<DesignEnemyPatternData> _designEnemyPattern;
        Shared<Character> _character;       // null if the pattern sends no enemies
        int _repeat = 0;                    // waves sent so far
        float _intervalValue = maxSeconds;  // seconds since the last wave; the first comes at once
        float _interval = 0;
        int _intervalGrowCount = 0;  // how often _interval has been shortened
    };
    struct SummonScheduleData {
        float _time = 0;  // seconds until the enemy appears
        Shared<Character> _character;
    };

    Shared<Character> MakeEnemy(const DesignEnemyPatternData& row) const;
    void ShowTime();
    void SummonDue();
    bool IsActive(const DesignEnemyPatternData& row) const;
    void UpdatePattern(PatternData& pattern);
    void SendWave(PatternData& pattern);

    float _time = 0;
    Ref<UILabel> _timeLabel;  // for developers
    Ref<BattleData> _battleData;
    std::vector<PatternData> _patternDataList;
    std::vector<SummonScheduleData> _summonScheduleData;
};
