#include "client/battle/units/BattleObjectPenetrate.h"

#include "base/Contains.h"
#include "base/numbers/TruncToInt.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/skills/SkillAction.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "engine/objects/Time.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignStage.h"

namespace {

using FunctionType = DesignSkillFunctionData::FunctionType;

constexpr float fieldMargin = 50;

}  // namespace

void BattleObjectPenetrate::Init(BattleObjectHero& attacker, const ArrowData& arrowData, float speed) {
    const DesignSkillFunctionData& function = *arrowData._designSkillFunction;
    auto value = [&](size_t index) { return function.Value(index, arrowData._skillLevel); };
    _battleData = attacker._battleData;
    _attackCharacter = attacker.GetCharacter();
    _designCharacter = attacker.GetDesignCharacter();
    _isUser = attacker._isUser;
    _attack = attacker.GetAttack(nullptr);
    _attackOffset = value(0);
    _attackGrow = value(1);
    _growCount = TruncToInt<int>(value(2));
    _maxAttackCount = TruncToInt<int>(value(4));
    _size = value(5);
    _speed = _isUser ? speed : -speed;
    _damageEffect = function._damageEffect.empty() ? _designCharacter->_damageEffect : function._damageEffect;

    const Vec2 start = attacker.GetCenterPos() + attacker.GetArrowAttackOffset(_isUser, *arrowData._designSkill);
    const float range = value(3) != 0 ? value(3) : INFINITY;
    const auto stageSize = static_cast<float>(_battleData->_designStage->_stageSize);
    _distance = _isUser ? std::min(stageSize - fieldMargin, start.x + range) : std::max(fieldMargin, start.x - range);
    Object().SetPosition(start);
    if (attacker.GetFlipX()) Object().SetScale(Object().Scale() * Vec2{-1, 1});

    if (!attacker.HasLog()) return;
    _attackLogName = attacker.GetLogName();
    _battleData->AddLog(_isUser,
                        fmt::format("{} 관통발사 배율 {} 배율감소 {} 관통수 {} 최대공격수 {} 사이즈 {}", _attackLogName,
                                    _attackOffset, _attackGrow, _growCount, _maxAttackCount, _size));
}

void BattleObjectPenetrate::Update() {
    if (!_battleData) return;
    const Vec2 position = Object().Position();
    const bool hasArrived = _isUser ? position.x >= _distance : position.x <= _distance;
    if (hasArrived || !Attack()) return Object().Destroy();
    Object().SetPosition({position.x + _speed * Time::Delta(), position.y});
}

bool BattleObjectPenetrate::Attack() {
    UnitList& opponents = _isUser ? _battleData->_enemyList : _battleData->_userList;
    SortUnits(opponents, [this](const BattleObjectBase& unit) {
        return std::pair(_isUser ? unit.LeftEdge() : -unit.RightEdge(), unit._createNum);
    });
    _battleData->SortedFlag(!_isUser) = false;
    // Collect the targets first, because killed units are removed from `opponents` during the loop.
    UnitList inReach;
    for (auto unit : opponents)
        if (IsInReach(*unit) && !Util::Contains(_hitList, unit->_createNum)) inReach.push_back(unit);

    for (auto unit : inReach) {
        if (!Living(unit)) continue;
        Hit(*unit);
        if (_grow <= 0 || (_maxAttackCount >= 1 && std::ssize(_hitList) >= _maxAttackCount)) return false;
    }
    return true;
}

bool BattleObjectPenetrate::IsInReach(const BattleObjectBase& unit) const {
    const float x = Object().Position().x;
    if (_isUser ? unit.LeftEdge() >= x + _size : unit.RightEdge() <= x - _size) return false;
    if (unit.AsTower()) return !unit.AsTower()->_isBossTower;
    return Util::Contains(_designCharacter->_attackGroundType,
                          static_cast<int>(unit.AsHero()->GetDesignCharacter()->_groundType));
}

// This damage can't be reflected, and skill conditions that count hits ignore it.
void BattleObjectPenetrate::Hit(BattleObjectBase& unit) {
    const Decimal undefended = Decimal(_attack) * Decimal(_attackOffset);
    const int64_t defended = (undefended * Decimal(_grow)).Truncate<int64_t>() - unit.GetDefence(nullptr);
    const int64_t modified = _attackCharacter->GetDamageCalc(defended, _battleData->_designStage, AsStatTarget(&unit));
    const int64_t damage = SkillAction::FinalDamage(modified, undefended, unit);
    const int64_t lost = unit.Damage(damage, _damageEffect, unit.GetHitOffset(_isUser), false);
    _hitList.push_back(unit._createNum);
    if (_battleData->HasLog())
        _battleData->AddLog(_isUser, fmt::format("{} 관통공격 타겟 {} 데미지 {} ({})", _attackLogName,
                                                 unit.GetLogName(), damage, lost));

    _grow += _grow * unit.GetBuffValue(FunctionType::Penetrate_Resist);
    _grow += _grow * unit.GetBuffValue(FunctionType::Penetrate_Debuff);
    if (_growCount != 0 && std::ssize(_hitList) % _growCount == 0) _grow += _attackGrow;
}
