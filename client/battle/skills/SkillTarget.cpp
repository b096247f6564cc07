#include "client/battle/skills/SkillTarget.h"

#include <algorithm>

#include "base/Contains.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using Function = DesignSkillFunctionData;

bool IsBossTower(const BattleObjectBase& unit) {
    return unit.AsTower() && unit.AsTower()->_isBossTower;
}

bool IsProtectedByFreeze(const BattleObjectBase& unit, const Function& function) {
    return unit._freezeTime > 0 && !function.IsFreezeAction();
}

// Extends the range by distances[0] in the walking direction of that side, and by distances[1] in the other direction.
FieldSpan Widen(FieldSpan span, const std::vector<int>& distances, bool isUser) {
    const auto ahead = static_cast<float>(distances[0]), behind = static_cast<float>(distances[1]);
    return isUser ? FieldSpan{span.from - behind, span.to + ahead} : FieldSpan{span.from - ahead, span.to + behind};
}

bool MeetsFilter(const DesignCharacterData& row, Function::TargetFilterType filter, int value) {
    using enum Function::TargetFilterType;
    switch (filter) {
        case Fame: return row._fame == value;
        case Attribute: return row._attribute == value;
        case Type: return row._type == value;
        case Nation: return row._nation == value;
        case AttackGroundType: return Util::Contains(row._attackGroundType, value);
        case GroundType: return static_cast<int>(row._groundType) == value;
        default: return true;
    }
}

bool MeetsAnyFilter(const BattleObjectBase& unit, const Function& function) {
    if (!unit.AsHero() || function._targetFilterType.empty()) return true;
    for (size_t i = 0; i < function._targetFilterType.size(); ++i) {
        const auto filter = static_cast<Function::TargetFilterType>(function._targetFilterType[i]);
        const int value = i < function._targetFilterValue.size() ? function._targetFilterValue[i] : 0;
        if (MeetsFilter(*unit.AsHero()->GetDesignCharacter(), filter, value)) return true;
    }
    return false;
}

bool HasRemovableEffect(const BattleObjectBase& unit, const Function& remover) {
    using enum Function::FunctionType;
    switch (remover._functionType) {
        case Stun_Remover: return unit._stunTime > 0;
        case Freeze_Remover: return unit._freezeTime > 0;
        case Shield_HP_Remover: return unit._shieldHP > 0;
        case Shield_Count_Remover: return unit._shieldCount > 0;
        default:
            if (!remover._value.empty()) return unit.GetBuffCount(remover.ConvertValuesToInt()) > 0;
            return unit.GetBuffCount(RemovedKind(remover)) > 0;
    }
}

// Sorts by `key`, then by target order, then by age with the oldest first.
template <class Key>
void SortBy(std::vector<BattleObjectBase*>& list, bool isAscending, Key key) {
    std::ranges::sort(list, [&](BattleObjectBase* a, BattleObjectBase* b) {
        const auto keyOfA = key(*a), keyOfB = key(*b);
        if (keyOfA != keyOfB) return (keyOfA < keyOfB) == isAscending;
        return std::pair(a->GetTargetOrder(), a->_createNum) < std::pair(b->GetTargetOrder(), b->_createNum);
    });
}

}  // namespace

std::vector<SkillTarget::SkillTargetData> SkillTarget::GetTarget(const DesignSkillData& designSkill) const {
    std::vector<SkillTargetData> answers;
    for (auto [function, level] : designSkill.GetSkillFunction()) {
        if (!_hero._battleData->SpendHitBudget()) break;
        SkillTargetData data{&designSkill, level, function, {}};
        if (const SkillTargetData* group = FindTargetGroup(answers, *function)) {
            data._skillLevel = group->_skillLevel;
            data._targetList = group->_targetList;
        } else if (function->_functionType != Function::FunctionType::Penetrate_Attack) {
            FindTargets(data);
        }
        answers.push_back(std::move(data));
    }
    return answers;
}

// Returns an earlier entry with the same function id and target group, whose targets the function shares, or null.
// Piercing shots have no targets to share.
const SkillTarget::SkillTargetData* SkillTarget::FindTargetGroup(const std::vector<SkillTargetData>& answers,
                                                                 const Function& function) {
    if (function._targetGroup <= 0) return nullptr;
    auto group = std::ranges::find_if(answers, [&](const SkillTargetData& answer) {
        const Function& other = *answer._designSkillFunction;
        return other._id == function._id && other._targetGroup == function._targetGroup &&
               other._functionType != Function::FunctionType::Penetrate_Attack;
    });
    return group == answers.end() ? nullptr : &*group;
}

void SkillTarget::FindTargets(SkillTargetData& data) const {
    const Function& function = *data._designSkillFunction;
    Units list = SearchList(function);
    if (function._targetTeam != Function::TargetTeam::My) {
        list = DistancehList(std::move(list), function);
        if (function.IsRemover()) {
            list = RemoverTargetFilter(std::move(list), function);
        } else {
            list = TargetFilter(std::move(list), function);
            PrioritySort(list, function);
        }
    }
    list.resize(std::min<size_t>(list.size(), std::max(function._targetCount, 0)));
    for (BattleObjectBase* unit : list) data._targetList.push_back({unit, {}});
    TargetRange(data);
}

SkillTarget::Units SkillTarget::SearchList(const Function& function) const {
    Units list;
    auto add = [&](const UnitList& side) {
        list.reserve(list.size() + side.size());
        for (auto unit : side)
            if (auto* living = Living(unit)) list.push_back(living);
    };
    switch (function._targetTeam) {
        case Function::TargetTeam::Enemy: add(_hero.Opponents()); break;
        case Function::TargetTeam::User: add(_hero.Allies()); break;
        case Function::TargetTeam::All:
            add(_hero._battleData->_userList);
            add(_hero._battleData->_enemyList);
            break;
        case Function::TargetTeam::My: list.push_back(&_hero); break;
    }
    return list;
}

SkillTarget::Units SkillTarget::DistancehList(Units list, const Function& function) const {
    const FieldSpan reach = function._attackDistance.size() >= 2
                                ? Widen({_hero.LeftEdge(), _hero.RightEdge()}, function._attackDistance, _hero._isUser)
                                : _hero.GetAttackDistance();
    const auto& groundTypes = _hero.GetDesignCharacter()->_attackGroundType;
    const bool canHitTower = function.IsTowerAction() && function._targetTower;
    std::erase_if(list, [&](const BattleObjectBase* unit) {
        if (IsProtectedByFreeze(*unit, function)) return true;
        if (unit->AsTower() && (IsBossTower(*unit) || !canHitTower)) return true;
        return unit != &_hero && !unit->CheckAttackDistance(groundTypes, reach);
    });
    return list;
}

SkillTarget::Units SkillTarget::TargetFilter(Units list, const Function& function) {
    std::erase_if(list, [&](const BattleObjectBase* unit) { return !MeetsAnyFilter(*unit, function); });
    return list;
}

SkillTarget::Units SkillTarget::RemoverTargetFilter(Units list, const Function& function) {
    std::erase_if(list, [&](const BattleObjectBase* unit) { return !HasRemovableEffect(*unit, function); });
    return list;
}

void SkillTarget::PrioritySort(Units& list, const Function& function) const {
    using enum Function::TargetPriorityType;
    using Unit = BattleObjectBase;
    const bool isAscending = function._targetPriorityValue == Function::TargetPriorityValue::Ascending;
    auto sort = [&](auto key) { SortBy(list, isAscending, key); };
    switch (function._targetPriorityType) {
        case Distance: return sort([&](Unit& unit) { return _hero._isUser ? unit.LeftEdge() : -unit.RightEdge(); });
        case HP_Value: return sort([](Unit& unit) { return unit._hp; });
        case HP_Percent: return sort([](Unit& unit) { return unit.HPRate(); });
        case Attack: return sort([](Unit& unit) { return unit.GetAttack(nullptr, BuffQuery::Reading); });
        case HP_Max: return sort([](Unit& unit) { return unit._hpMax; });
        case Defence: return sort([](Unit& unit) { return unit.GetDefence(nullptr, BuffQuery::Reading); });
        case Self: return SortBy(list, true, [&](Unit& unit) { return &unit != &_hero; });
    }
}

// Adds the units around each target. A unit near several targets is added only to the first, or it would be hit twice.
void SkillTarget::TargetRange(SkillTargetData& data) const {
    const Function& function = *data._designSkillFunction;
    if (function._range.size() < 2 || data._targetList.empty()) return;

    Units free = SearchList(function);
    std::erase_if(free, [&](const BattleObjectBase* unit) {
        return IsBossTower(*unit) || IsProtectedByFreeze(*unit, function) ||
               std::ranges::any_of(data._targetList, [&](auto& main) { return main._target == unit; });
    });
    for (auto& [target, rangeList] : data._targetList) {
        const FieldSpan area = Widen({target->X(), target->X()}, function._range, _hero._isUser);
        const auto ground = target->AsHero() ? target->AsHero()->GetDesignCharacter()->_groundType
                                             : DesignCharacterData::GroundType::Ground;
        const std::vector<int> groundTypes{static_cast<int>(ground)};
        for (BattleObjectBase*& unit : free) {
            if (!unit || !unit->CheckAttackDistance(groundTypes, area)) continue;
            if (MeetsAnyFilter(*unit, function)) rangeList.push_back(unit);
            unit = nullptr;
        }
    }
}
