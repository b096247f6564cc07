#pragma once

#include <cstdint>

#include "base/Shared.h"
#include "engine/objects/Component.h"

class BattleData;
class UIButton;
class UILabel;
class UISprite;
struct Character;

// The button that summons one member of the party. Shows the price and the remaining cooldown.
class BattleSummon : public Component {
public:
    void Init(BattleData& battleData, Shared<Character> character);
    void UpdateData();  // applies the current modifiers to price and cooldown

    bool PossibleSummon(bool showMsg) const;
    void Summon(bool isAutoPlay);
    void SetCoolTime(float coolTime) { _coolTime = coolTime; }
    float GetCoolTime() const { return _coolTime; }
    int GetPrice() const { return _price; }
    const Character& GetCharacter() const { return *_character; }

    // Auto play uses these values to decide which hero to summon.
    void InitAutoPlayInfo();  // calculates the hero's strength; call this first
    bool IsAttackAir() const;
    int64_t GetDPS() const;
    int GetPricePerStoneGetValue() const;           // how many seconds of income the price equals
    int GetPricePerStoneGetValueLeftStone() const;  // seconds until the price can be paid
    int64_t OneStoneDPS() const;
    int64_t OneStoneDefence() const;
    int64_t OneStoneHP() const;
    int64_t GetBattleScore(int bookedAllySummonSecond) const;  // 0 if it takes longer to earn the price

    // For developers: shows the slot's place in auto play's order.
    void SetAutoPlayInfo(bool isShown);
    void SetAutoPlayInfoSummonIndex(int index);

    void Update() override;

private:
    void ShowCharacter();
    void CoolDown();
    void Message(UIButton&) { Summon(false); }
    int64_t PerStone(int64_t value) const { return _price > 0 ? value / _price : 0; }

    Ref<BattleData> _battleData;
    Shared<Character> _character;
    int _price = 0;
    float _coolTime = 0;  // seconds left
    int _collTimeMax = 0;
    Ref<UILabel> _costLabel, _coolTimeLabel;
    Ref<UISprite> _coolTimeSprite;
    Ref<SceneObject> _disable, _tutorial;
    Ref<SceneObject> _autoPlalyInfo;
    Ref<UILabel> _summonIndex;
};
