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

// A stretch of the field, from its left end to its right one.
struct FieldSpan {
    float from = 0, to = 0;
};

// What heroes, monsters and towers share: health, shields, the numbers and effects of hits, and the operations through
// which skills reach a unit without knowing its kind. What a tower cannot suffer does nothing here.
class BattleObjectBase : public Component {
public:
    using FunctionType = DesignSkillFunctionData::FunctionType;
    enum class HPState { Normal, BarrierHP, BarrierCount, Max };

    // A lasting effect, and the name by which it is taken off.
    struct Marker {
        int effectId;
        std::string_view name;
    };
    static constexpr Marker stunMarker{501, "Stun"}, freezeMarker{502, "Freeze"}, burnMarker{1018, "Burn"},
        poisonMarker{1019, "Poison"}, shieldHPMarker{1054, "ShieldHP"}, shieldCountMarker{1055, "ShieldCount"},
        reflectMarker{2001, "Reflect"};

    // Sums of resistances: each scales its part of a knock-back by 1 + itself.
    struct KnockBackResistance {
        float move = 0, time = 0;
    };

    void SetPlay(bool isPlay) { _isPlay = isPlay; }
    void Result(bool isWin);

    // A unit is a hero, as every monster is too, or a tower. The call for what it is not returns null.
    BattleObjectHero* AsHero() const { return _asHero; }
    BattleObjectTower* AsTower() const { return _asTower; }

    // Its body, in the field's units.
    float X() const { return Object().Position().x; }
    float HalfWidth() const { return _bodySize.x / 2; }
    float LeftEdge() const { return X() - HalfWidth(); }
    float RightEdge() const { return X() + HalfWidth(); }
    float CenterHeight() const { return _bodyCenterY * GetScale(); }
    Vec2 GetCenterPos() const { return Object().Position() + Vec2{0, CenterHeight()}; }
    Vec2 GetSelfHitOffset() const { return GetHitOffset(!_isUser); }
    // Whether an attack on that stretch meets it. Towers stand on every ground.
    bool CheckAttackDistance(const std::vector<int>& attackGroundType, FieldSpan distance) const {
        return CheckAttackDistance(distance) && (!_asHero || Util::Contains(attackGroundType, _groundType));
    }
    bool CheckAttackDistance(FieldSpan distance) const {
        return RightEdge() >= distance.from && LeftEdge() <= distance.to;
    }

    UnitList& Opponents() const;
    UnitList& Allies() const;
    float HPRate() const;  // from 0 to 1

    // Applies one function of a skill. Answers the damage of an attack, before shields; else 0.
    int64_t ActionSkill(BattleObjectBase& target, const DesignSkillFunctionData& function, int skillLevel);
    // The same, after which this unit takes what the target sends back.
    void ActionSkillAndReflect(BattleObjectBase& target, const DesignSkillFunctionData& function, int skillLevel);
    // Answers what gets through the shields, also when that is more than the health that was left.
    int64_t Damage(int64_t attack, std::span<const int> damageEffect, Vec2 hitOffset, bool isCritical);
    float CheckReflect(const BattleObjectBase& attacker) const;  // the share that goes back, or -1
    void Reflect(int64_t damage, float reflectValue);
    KnockBackResistance GetKnockBackResistance();

    void ChangeHPState();
    void UpdateHP();
    void RemoveDamageLabel();
    void AddEffect(int effectId, Vec2 offset);
    void AddEffect(std::span<const int> effectIds, Vec2 offset);
    void AddBuffEffect(Marker marker);
    void RemoveBuffEffect(std::string_view name);

    // For the developer's log. The line is only worked out when there is one.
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

    // The battle sets these before Init.
    Ref<BattleData> _battleData;
    int64_t _createNum = 0;
    int _heroIndex = 0;  // its lane

    bool _isPlay = true, _isUser = true, _isDeath = false;
    int64_t _hp = 0, _hpMax = 0;
    int64_t _shieldHP = 0, _shieldHPMax = 0;
    int _shieldCount = 0, _shieldCountMax = 0;
    int _hitCount = 0;
    bool _isKnockBack = false;
    float _stunTime = 0, _freezeTime = 0;  // seconds that are left
    float _reflectValue = 0, _reflectTime = 0, _reflectDistance = 0;

    Vec2 _aside;  // from its place to where it is drawn
    // It is drawn that many steps above that widget.
    int _renderQValue = 2;
    Ref<UIWidget> _renderTarget;

protected:
    static constexpr float hitShakeAmount = 7;

    void InitHP();
    // Places what hangs on the body: the outline, the effects and the bar.
    void InitCollider(Vec2 size, float centerY, float headHeight);
    void FadeOutUI();
    static Vec2 HitOffset(int x, int y, bool isAttackerLeft) {
        return {static_cast<float>(isAttackerLeft ? x : -x), static_cast<float>(y)};
    }

    BattleObjectHero* _asHero = nullptr;
    BattleObjectTower* _asTower = nullptr;
    int _groundType = 0;               // of a hero
    Ref<BattleObjectEffect> _effects;  // on the same object; none if a row's value has stopped its making
    Ref<UISprite> _box;

private:
    int64_t TakeWithShields(int64_t attack, Vec2 hitOffset);
    void Die();
    void WriteLog(const std::string& line) const;

    Vec2 _bodySize;
    float _bodyCenterY = 0;
    Ref<UISlider> _hpSlider;
    Ref<UILabel> _hpLabel, _barrierCount;
    HPState _hpState = HPState::Max;
    std::array<Ref<UISprite>, 3> _hpSprite;
};

// The unit, when it is still there and alive; else none.
inline BattleObjectBase* Living(Ref<BattleObjectBase> unit) {
    BattleObjectBase* found = unit.Get();
    return found && !found->_isDeath ? found : nullptr;
}

// In place and stable, by rising key; who is gone is dropped. By insertion, for the order hardly changes in a frame.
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
