#pragma once

#include <vector>

#include "base/numbers/Decimal.h"
#include "engine/objects/Component.h"

class BattleData;
class BattleSummon;
struct DesignAutoPlaySettingData;

// Plays the player's side. Five times a second it weighs both sides; the row for that balance says whether it shores up
// its weakest stat, answers flyers, saves for the stone level or just attacks.
class BattleAutoPlay : public Component {
public:
    using Setting = DesignAutoPlaySettingData;
    enum State { Losing = 1, Behind, Ahead, Attacking };

    void Init(BattleData& battleData);
    void SetAutoPlay(bool isPlay) { _isPlay = isPlay; }

    void ExcuteTowerSkill(const Setting& setting);
    void ExcuteSummon(const Setting& setting);
    bool IsExceptionSummon(const Setting& setting) const;  // flyers are to be answered first

    void Update() override;

private:
    using Slots = std::vector<BattleSummon*>;

    // One stat of the player's side, in parts of the enemy's.
    struct StatData {
        enum class Type { DPS, Defence, LeftHP };
        Type _type;
        Decimal _value;
    };

    bool IsTowerSkillDue(const Setting& setting) const;
    void TryStoneLevelUp();
    std::vector<StatData> Ratios() const;  // the weakest first
    void ShoreUpWeakest();
    void UseLead(const Setting& setting);
    // Those that pass the test, then the others; each by what they give of that stat for a stone.
    template <class IsFirst>
    Slots Ranked(StatData::Type type, IsFirst isFirst) const;
    Slots Ranked(StatData::Type type) const;
    void Summon(const Slots& list);

    bool _isPlay = false;
    float _updateTime = 0;  // since the last decision
    Ref<BattleData> _battleData;
};
