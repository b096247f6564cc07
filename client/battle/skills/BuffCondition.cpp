#include "client/battle/skills/BuffCondition.h"

#include <algorithm>

#include "base/Contains.h"
#include "base/numbers/Decimal.h"
#include "base/numbers/TruncToInt.h"
#include "client/battle/units/BattleObjectBase.h"
#include "client/core/ResManager.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UISprite.h"

namespace {

using FunctionType = DesignSkillFunctionData::FunctionType;

FunctionType TypeOf(const BuffData& buff) {
    return buff._designSkillFunction->_functionType;
}

bool IsDotDamage(const BuffData& buff) {
    return TypeOf(buff) == FunctionType::Burn || TypeOf(buff) == FunctionType::Poison;
}

bool IsOver(const BuffData& buff) {
    return buff._curTime <= 0 && (!IsDotDamage(buff) || buff._count <= 0);
}

double Strength(const BuffData& buff) {
    return IsDotDamage(buff) ? buff._value * buff._count : buff._value;
}

bool Replaces(const BuffData& fresh, const BuffData& present) {
    const DesignSkillFunctionData &a = *fresh._designSkillFunction, &b = *present._designSkillFunction;
    if (a._id == b._id) return true;
    return a._functionType == b._functionType && a._buffSkillId == b._buffSkillId &&
           Strength(present) <= Strength(fresh);
}

int LastingEffect(const BuffData& buff) {
    return buff._designBuff ? buff._designBuff->_buffEffect : 0;
}

bool IsOfKind(const BuffData& buff, DesignBuffData::BuffType kind) {
    return buff._designBuff && buff._designBuff->_buffType == kind;
}

bool IsAmong(const BuffData& buff, const std::vector<int>& ids) {
    return buff._designBuff && Util::Contains(ids, buff._designBuff->_id);
}

}  // namespace

BuffCondition& BuffCondition::Get(BattleObjectBase& hero) {
    if (auto* known = hero.Object().Get<BuffCondition>()) return *known;
    auto& added = hero.Object().Add<BuffCondition>();
    added._battleObjectBase = &hero;
    added._grid = hero.Object().Child("UI/BuffIcon").Need<UIGrid>();
    return added;
}

// Removes all buffs that pass the test and returns them. A lasting effect is removed with the last buff that shows it.
template <class Test>
std::vector<BuffData> BuffCondition::RemoveBuffs(Test isRemoved) {
    std::vector<BuffData> removed;
    std::ranges::copy_if(_buffList, std::back_inserter(removed), isRemoved);
    std::erase_if(_buffList, isRemoved);
    for (auto& buff : removed) {
        const int effect = LastingEffect(buff);
        if (effect > 0 && std::ranges::count(_buffList, effect, LastingEffect) == 0)
            _battleObjectBase->RemoveBuffEffect(std::to_string(effect));
    }
    return removed;
}

void BuffCondition::AddBuff(const BuffData& data) {
    RemoveBuffs([&](const BuffData& present) { return Replaces(data, present); });
    _battleObjectBase->AddEffect(data._designSkillFunction->_damageEffect, _battleObjectBase->GetSelfHitOffset());
    _buffList.push_back(data);
    UpdateBuff();
}

void BuffCondition::RemoveBuff(const DesignSkillFunctionData& remover) {
    const auto ids = remover.ConvertValuesToInt();
    const auto removed = RemoveBuffs(
        [&](const BuffData& buff) { return ids.empty() ? IsOfKind(buff, RemovedKind(remover)) : IsAmong(buff, ids); });
    if (!removed.empty()) {
        UpdateBuff();
        _battleObjectBase->AddLog([&] {
            std::vector<int> removedIds;
            for (auto& buff : removed) removedIds.push_back(buff._designBuff->_id);
            return fmt::format("RemoveBuff : {}", fmt::join(removedIds, ", "));
        });
    }
    _battleObjectBase->AddEffect(remover._damageEffect, _battleObjectBase->GetSelfHitOffset());
}

void BuffCondition::Update() {
    if (_buffList.empty() || !_battleObjectBase->_isPlay || _battleObjectBase->_isDeath) return;
    for (auto& buff : _buffList) {
        buff._curTime -= Time::Delta();
        if (buff._curTime <= 0 && IsDotDamage(buff)) Tick(buff);
        if (_battleObjectBase->_isDeath) return;
    }
    if (std::ranges::none_of(_buffList, IsOver)) return;
    RemoveBuffs(IsOver);
    UpdateBuff();
}

void BuffCondition::Tick(BuffData& buff) {
    BattleObjectBase& unit = *_battleObjectBase;
    const auto damage = TruncToInt<int64_t>(buff._value);
    const int64_t lost = unit.Damage(damage, buff._designSkillFunction->_damageEffect, unit.GetSelfHitOffset(), false);
    if (--buff._count > 0) buff._curTime = buff._maxTime;
    unit.AddLog(
        [&] { return fmt::format("{} 도트데미지 {} ({}) 남은횟수 {}", unit.GetLogName(), damage, lost, buff._count); });
}

bool BuffCondition::IsBuff(FunctionType functionType) const {
    return std::ranges::find(_buffList, functionType, TypeOf) != _buffList.end();
}

std::vector<BuffData> BuffCondition::GetBuffData(FunctionType functionType) {
    std::vector<BuffData> found;
    for (auto& buff : _buffList)
        if (TypeOf(buff) == functionType) found.push_back(buff);
    ActionEffect(functionType);
    return found;
}

float BuffCondition::GetBuffValue(FunctionType functionType, BuffQuery query) {
    if (!IsBuff(functionType)) return 0;
    Decimal sum;
    for (auto& buff : _buffList)
        if (TypeOf(buff) == functionType) sum += Decimal(buff._value);
    if (query == BuffQuery::Acting) ActionEffect(functionType);
    return sum.ToFloat();
}

int BuffCondition::GetBuffCount(DesignBuffData::BuffType buffType) const {
    return static_cast<int>(std::ranges::count_if(_buffList, [&](auto& buff) { return IsOfKind(buff, buffType); }));
}

int BuffCondition::GetBuffCount(const std::vector<int>& buffSkillIds) const {
    return static_cast<int>(std::ranges::count_if(_buffList, [&](auto& buff) { return IsAmong(buff, buffSkillIds); }));
}

// Plays each effect only once, however many buffs have it.
void BuffCondition::ActionEffect(FunctionType functionType) {
    std::vector<int> effects;
    for (auto& buff : _buffList) {
        const int effect = buff._designSkillFunction->_actionEffect;
        if (TypeOf(buff) == functionType && effect > 0 && !Util::Contains(effects, effect)) effects.push_back(effect);
    }
    _battleObjectBase->AddEffect(effects, _battleObjectBase->GetSelfHitOffset());
}

void BuffCondition::UpdateBuff() {
    BattleObjectBase& unit = *_battleObjectBase;
    for (auto [type, marker] : {std::pair(FunctionType::Burn, BattleObjectBase::burnMarker),
                                std::pair(FunctionType::Poison, BattleObjectBase::poisonMarker)}) {
        if (IsBuff(type))
            unit.AddBuffEffect(marker);
        else
            unit.RemoveBuffEffect(marker.name);
    }
    for (auto& buff : _buffList)
        if (const int effect = LastingEffect(buff); effect > 0) unit.AddBuffEffect({effect, std::to_string(effect)});
    UpdateIcons();
}

// Keeps the icons if they are still right, for example after a buff has only been renewed.
void BuffCondition::UpdateIcons() {
    std::vector<Row<DesignBuffData>> icons;
    for (auto& buff : _buffList)
        if (buff._designBuff && buff._designBuff->_sprite.IsActive()) icons.push_back(buff._designBuff);
    if (icons == _icons) return;

    _icons = std::move(icons);
    _grid->Object().DestroyChildren();
    for (auto row : _icons) {
        SceneObject& icon = ResManager::GetObject_Inst("Battle/Prefab/", "Prefab_BuffIcon", _grid->Object());
        ResManager::SetAtlas(icon.Child("Icon").Need<UISprite>(), row->_sprite);
    }
    _grid->Reposition();
}
