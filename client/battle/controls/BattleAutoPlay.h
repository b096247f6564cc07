#pragma once

#include <vector>

#include "base/numbers/Decimal.h"
#include "engine/objects/Component.h"

class BattleData;
class BattleSummon;
struct DesignAutoPlaySettingData;

// Plays the player's side. Five times a second it compares the strength of both sides. The settings row for that ratio
// decides whether it strengthens the weakest stat, counters flyers, saves for the next stone level or just attacks.
class BattleAutoPlay : public Component {
public:
    using Setting = DesignAutoPlaySettingData;
    enum State { Losing = 1, Behind, Ahead, Attacking };

    void Init(BattleData& battleData);
    void SetAutoPlay(bool isPlay) { _isPlay = isPlay; }

    void ExcuteTowerSkill(const Setting& setting);
    void ExcuteSummon(const Setting& setting);
    bool IsExceptionSummon(const Setting& setting) const;  // whether to counter flyers first

    void Update() override;

private:
    using Slots = std::vector<BattleSummon*>;

    // One stat of the player's side, relative to the enemy's.
    struct StatData {
        enum class Type { DPS, Defence, LeftHP };
        Type _type;
        Decimal _value;
    };

    bool IsTowerSkillDue(const Setting& setting) const;
    void TryStoneLevelUp();
    std::vector<StatData> Ratios() const;  // weakest stat first
    void ShoreUpWeakest();
    void UseLead(const Setting& setting);
    // Returns all summon slots, sorted by how much of the stat they give per stone. Slots that pass isFirst come first.
    template <class IsFirst>
    Slots Ranked(StatData::Type type, IsFirst isFirst) const;
    Slots Ranked(StatData::Type type) const;
    void Summon(const Slots& list);

    bool _isPlay = false;
    float _updateTime = 0;  // seconds since the last decision
    Ref<BattleData> _battleData;
};
