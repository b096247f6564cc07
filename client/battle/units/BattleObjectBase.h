#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "base/Contains.h"
#include "client/battle/skills/BuffData.h"
#include "engine/objects/SceneObject.h"
#include "tables/battle/DesignSkill.h"

class BattleData;
class BattleObjectBase;
class BattleObjectEffect;
class BattleObjectHero;
class BattleObjectTower;
class UILabel;
class UISlider;
class UISprite;

using UnitList = std::vector<Ref<BattleObjectBase>>;

// A range of x positions on the field, from left to right.
struct FieldSpan {
    float from = 0, to = 0;
};

// The common base of heroes, monsters and towers. Holds health and shields, shows damage numbers and effects, and
// declares everything that a skill can do to a unit. What doesn't work on a tower, like a stun, does nothing here.
class BattleObjectBase : public Component {
public:
    using FunctionType = DesignSkillFunctionData::FunctionType;
    enum class HPState { Normal, BarrierHP, BarrierCount, Max };

    // A lasting visual effect, and the name under which it is removed again.
    struct Marker {
        int effectId;
        std::string_view name;
    };
    static constexpr Marker stunMarker{501, "Stun"}, freezeMarker{502, "Freeze"}, burnMarker{1018, "Burn"},
        poisonMarker{1019, "Poison"}, shieldHPMarker{1054, "ShieldHP"}, shieldCountMarker{1055, "ShieldCount"},
        reflectMarker{2001, "Reflect"};

    // Sums of resistances. The distance and the time of a knock-back are multiplied by 1 + the respective sum.
    struct KnockBackResistance {
        float move = 0, time = 0;
    };

    void SetPlay(bool isPlay) { _isPlay = isPlay; }
    void Result(bool isWin);

    // Every unit is either a hero (monsters included) or a tower, so one of these always returns null.
    BattleObjectHero* AsHero() const { return _asHero; }
    BattleObjectTower* AsTower() const { return _asTower; }

    // The unit's body, in field coordinates.
    float X() const { return Object().Position().x; }
    float HalfWidth() const { return _bodySize.x / 2; }
    float LeftEdge() const { return X() - HalfWidth(); }
    float RightEdge() const { return X() + HalfWidth(); }
    float CenterHeight() const { return _bodyCenterY * GetScale(); }
    Vec2 GetCenterPos() const { return Object().Position() + Vec2{0, CenterHeight()}; }
    Vec2 GetSelfHitOffset() const { return GetHitOffset(!_isUser); }
    // Whether an attack on that range reaches the unit. For towers, attackGroundType doesn't matter.
    bool CheckAttackDistance(const std::vector<int>& attackGroundType, FieldSpan distance) const {
        return CheckAttackDistance(distance) && (!_asHero || Util::Contains(attackGroundType, _groundType));
    }
    bool CheckAttackDistance(FieldSpan distance) const {
        return RightEdge() >= distance.from && LeftEdge() <= distance.to;
    }

    UnitList& Opponents() const;
    UnitList& Allies() const;
    float HPRate() const;  // from 0 to 1

    // Applies one function of a skill. Returns the damage of an attack, before shields, or 0 for anything else.
    int64_t ActionSkill(BattleObjectBase& target, const DesignSkillFunctionData& function, int skillLevel);
    // Same, but this unit also takes the damage that the target reflects.
    void ActionSkillAndReflect(BattleObjectBase& target, const DesignSkillFunctionData& function, int skillLevel);
    // Returns the damage that gets through the shields, even if that is more than the remaining health.
    int64_t Damage(int64_t attack, std::span<const int> damageEffect, Vec2 hitOffset, bool isCritical);
    float CheckReflect(const BattleObjectBase& attacker) const;  // share of the damage that is reflected; -1 for none
    void Reflect(int64_t damage, float reflectValue);
    KnockBackResistance GetKnockBackResistance();

    void ChangeHPState();
    void UpdateHP();
    void RemoveDamageLabel();
    void AddEffect(int effectId, Vec2 offset);
    void AddEffect(std::span<const int> effectIds, Vec2 offset);
    void AddBuffEffect(Marker marker);
    void RemoveBuffEffect(std::string_view name);

    // Adds a line to the developers' log. `line` is a function, which is only called if there is a log.
    template <class Line>
    void AddLog(Line line) const {
        if (HasLog()) WriteLog(line());
    }
    bool HasLog() const;

    virtual std::string GetLogName() const { return {}; }
    virtual FieldSpan GetAttackDistance() { return {}; }
    virtual float GetAttackSpeed() { return 1; }
    virtual int GetTargetOrder() const { return 1; }
    virtual int64_t GetBattleScore() const { return 0; }
    virtual int64_t GetDPS() const { return 0; }
    virtual int64_t GetAutoPlayDefence() const { return 0; }
    virtual int64_t GetAttack(const BattleObjectBase* /*target*/, BuffQuery = BuffQuery::Acting) { return 0; }
    virtual int64_t GetDefence(const BattleObjectBase* /*target*/, BuffQuery = BuffQuery::Acting) { return 0; }
    virtual int64_t GetDamageCalc(int64_t damage, const BattleObjectBase& /*target*/) { return damage; }

    virtual float GetScale() const { return 1; }
    virtual void SetFlipX(bool) {}
    virtual bool GetFlipX() const { return false; }
    virtual float GetEffectScale() const { return 1; }
    virtual Vec2 GetArrowAttackOffset(bool /*isLeft*/, const DesignSkillData&) const { return {}; }
    virtual Vec2 GetHitOffset(bool /*isAttackerLeft*/) const { return {}; }
    virtual void ChangeColor(Color, float /*time*/) {}
    virtual void ResetColor() {}
    virtual void HitShaking(float /*time*/) {}

    virtual void KnockBack(float /*move*/, float /*time*/) {}
    virtual void Stun(float /*time*/) {}
    virtual void StunRemove(float /*time*/) {}
    virtual void Freeze(float /*time*/) {}
    virtual void FreezeRemove(float /*time*/) {}
    virtual void ShieldHP(int64_t) {}
    virtual void ShieldHPRemove(int64_t) {}
    virtual void ShieldCount(int) {}
    virtual void ShieldCountRemove(int) {}
    virtual void CancelAttackSchedule(const BattleObjectBase& /*target*/) {}
    virtual void AddSkillConditionValue(DesignSkillData::Condition, int /*count*/) {}

    virtual void AddBuff(const BuffData&) {}
    virtual void RemoveBuff(const DesignSkillFunctionData& /*remover*/) {}
    virtual std::vector<BuffData> GetBuffData(FunctionType) { return {}; }
    virtual float GetBuffValue(FunctionType, BuffQuery = BuffQuery::Acting) { return 0; }
    virtual int GetBuffCount(DesignBuffData::BuffType) const { return 0; }
    virtual int GetBuffCount(const std::vector<int>& /*buffSkillIds*/) const { return 0; }

    virtual void ShowBoxLine(bool isShow);
    void ShowHP(bool isShow);

    // BattleData sets these before Init.
    Ref<BattleData> _battleData;
    int64_t _createNum = 0;
    int _heroIndex = 0;  // the unit's lane

    bool _isPlay = true, _isUser = true, _isDeath = false;
    int64_t _hp = 0, _hpMax = 0;
    int64_t _shieldHP = 0, _shieldHPMax = 0;
    int _shieldCount = 0, _shieldCountMax = 0;
    int _hitCount = 0;
    bool _isKnockBack = false;
    float _stunTime = 0, _freezeTime = 0;  // seconds left
    float _reflectValue = 0, _reflectTime = 0, _reflectDistance = 0;

    Vec2 _drawOffset;  // from the unit's position
    // The unit is drawn _renderQValue steps above _renderTarget.
    int _renderQValue = 2;
    Ref<UIWidget> _renderTarget;

protected:
    static constexpr float hitShakeAmount = 7;

    void InitHP();
    // Places everything that depends on the size of the body: outline, effects and health bar.
    void InitCollider(Vec2 size, float centerY, float headHeight);
    void FadeOutUI();
    static Vec2 HitOffset(int x, int y, bool isAttackerLeft) {
        return {static_cast<float>(isAttackerLeft ? x : -x), static_cast<float>(y)};
    }

    BattleObjectHero* _asHero = nullptr;
    BattleObjectTower* _asTower = nullptr;
    int _groundType = 0;               // for heroes only
    Ref<BattleObjectEffect> _effects;  // on the same object; null if a faulty table row has cut Init short
    Ref<UISprite> _box;

private:
    int64_t AbsorbWithShields(int64_t attack, Vec2 hitOffset);
    void Die();
    void WriteLog(const std::string& line) const;

    Vec2 _bodySize;
    float _bodyCenterY = 0;
    Ref<UISlider> _hpSlider;
    Ref<UILabel> _hpLabel, _barrierCount;
    HPState _hpState = HPState::Max;
    std::array<Ref<UISprite>, 3> _hpSprite;
};

// Returns the unit if it still exists and is alive, otherwise null.
inline BattleObjectBase* Living(Ref<BattleObjectBase> unit) {
    BattleObjectBase* found = unit.Get();
    return found && !found->_isDeath ? found : nullptr;
}

// Sorts in place by ascending key (stable), and removes units that no longer exist. Insertion sort suits it, because
// the order hardly changes from frame to frame.
template <class Key>
void SortUnits(UnitList& list, Key key) {
    std::erase(list, nullptr);
    if (list.empty()) return;
    auto greatest = key(*list.front());
    for (auto unit = list.begin() + 1; unit != list.end(); ++unit) {
        const auto value = key(**unit);
        if (value >= greatest) {
            greatest = value;
            continue;
        }
        auto place = unit;
        while (place != list.begin() && key(**(place - 1)) > value) --place;
        std::rotate(place, unit, unit + 1);
    }
}
