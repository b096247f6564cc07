#include "client/battle/skills/SkillCondition.h"

#include "base/Log.h"
#include "client/battle/units/BattleObjectHero.h"
#include "engine/objects/Time.h"

namespace {

using Condition = DesignSkillData::Condition;
using ActiveTiming = DesignSkillData::ActiveTiming;

constexpr int maxUses = 999999;

}  // namespace

SkillCondition& SkillCondition::Get(BattleObjectHero& hero) {
    if (auto* known = hero.Object().Get<SkillCondition>()) return *known;
    auto& added = hero.Object().Add<SkillCondition>();
    added.Init(hero);
    return added;
}

// All skills start with their cooldown over.
void SkillCondition::Init(BattleObjectHero& hero) {
    _hero = &hero;
    _attackSpeedTime = GetAttackSpeed();
    for (auto skill : hero.GetCharacter()->GetSkillList()) {
        if (!skill) {
            Log::Warning(fmt::format("{} has a skill without a row, and fights on without it", hero.GetLogName()));
            continue;
        }
        const float coolTime = skill->_coolTimeType ? skill->_coolTime : 0;
        _skillConditionData.push_back({._designSkill = skill, ._coolTime = coolTime, ._coolTimeMax = coolTime});
    }
    FindImmediateSkill();
}

void SkillCondition::FindImmediateSkill() {
    _hasImmediateSkill = std::ranges::any_of(_skillConditionData, [](const SkillConditionData& skill) {
        return skill._designSkill->_activeTiming == ActiveTiming::Immediately && !IsUsedUp(skill);
    });
}

bool SkillCondition::IsUsedUp(const SkillConditionData& skill) {
    return skill._designSkill->_activeCount > 0 && skill._activeCount >= skill._designSkill->_activeCount;
}

float SkillCondition::GetAttackSpeed() const {
    return 1 / _hero->GetAttackSpeed();
}

void SkillCondition::Update() {
    if (!_hero->_isPlay || _hero->_isDeath || _isLock) return;
    _attackSpeedTime += Time::Delta();
    for (auto& skill : _skillConditionData)
        skill._coolTime = std::min(skill._coolTime + Time::Delta(), skill._coolTimeMax);
}

SkillCondition::Skills SkillCondition::FindUseSkill(ActiveTiming activeTiming) {
    if (_hero->_isDeath) return {};
    std::vector<SkillConditionData*> candidates;
    for (auto& skill : _skillConditionData)
        if (skill._designSkill->_activeTiming == activeTiming && IsReady(skill) && MeetsCondition(skill))
            candidates.push_back(&skill);
    if (candidates.empty()) return {};

    std::ranges::stable_sort(candidates, {}, [](const SkillConditionData* skill) {
        return std::pair(skill->_designSkill->_priority, skill->_designSkill->_id);
    });
    if (activeTiming == ActiveTiming::Normal) candidates.erase(candidates.begin() + 1, candidates.end());

    Skills chosen;
    for (SkillConditionData* skill : candidates) {
        CountUse(*skill);
        chosen.push_back(skill->_designSkill);
    }
    FindImmediateSkill();
    return chosen;
}

bool SkillCondition::IsReady(const SkillConditionData& skill) const {
    const DesignSkillData& row = *skill._designSkill;
    if (IsUsedUp(skill)) return false;
    return row._coolTimeType ? skill._coolTime >= skill._coolTimeMax : _attackSpeedTime >= GetAttackSpeed();
}

bool SkillCondition::MeetsCondition(SkillConditionData& skill) {
    const int needed = skill._designSkill->_conditionValue;
    auto percent = [&] { return static_cast<int>(_hero->HPRate() * 100); };
    switch (skill._designSkill->_condition) {
        case Condition::AttackSpeed:
            // Count every time the skill is ready, and restart the cooldown whether the skill is used or not.
            ++skill._conditionValue;
            skill._coolTime = 0;
            return needed < 2 || skill._conditionValue % needed == 0;
        case Condition::Attack:
        case Condition::Hit: return skill._conditionValue >= needed;
        case Condition::HP_Rate_Less: return percent() <= needed;
        case Condition::HP_Rate_Over: return percent() >= needed;
        case Condition::Distance: return !_hero->IsOpponentInReach();
        default: return true;
    }
}

void SkillCondition::CountUse(SkillConditionData& skill) {
    const DesignSkillData& row = *skill._designSkill;
    skill._activeCount = std::min(skill._activeCount + 1, maxUses);
    (row._coolTimeType ? skill._coolTime : _attackSpeedTime) = 0;
    if (row._condition == Condition::Attack || row._condition == Condition::Hit) skill._conditionValue = 0;
}

void SkillCondition::AddConditionValue(Condition conditionType, int count) {
    for (auto& skill : _skillConditionData)
        if (skill._designSkill->_condition == conditionType)
            skill._conditionValue = std::min(skill._conditionValue + count, skill._designSkill->_conditionValue);
}
