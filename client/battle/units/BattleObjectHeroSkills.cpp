// How a hero uses its skills: the animation, the schedule of hits and the hits themselves.

#include "base/numbers/TruncToInt.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleThrowManager.h"
#include "client/menu/notices/Tutorial.h"
#include "engine/objects/Time.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using ActiveTiming = DesignSkillData::ActiveTiming;

constexpr float tutorialDelay = 0.5f;      // seconds after the first hit
constexpr size_t maxScheduledHits = 1000;  // at a time; limits the damage of a faulty row

}  // namespace

void BattleObjectHero::UseSkill(const std::vector<Row<DesignSkillData>>& skills) {
    for (auto skill : skills) {
        if (_isDeath || !_battleData->SpendHitBudget()) return;
        if (skill->_activeTiming == ActiveTiming::Normal) ChangeAnimation(skill->_actionAnimation);
        AddEffect(skill->_attackEffect.empty() ? _designCharacter->_attackEffect : skill->_attackEffect,
                  GetSelfHitOffset());
        for (auto& data : SkillTarget(*this).GetTarget(*skill)) Schedule(data);
    }
}

void BattleObjectHero::Schedule(const SkillTargetData& data) {
    const DesignSkillData& skill = *data._designSkill;
    const DesignSkillFunctionData& function = *data._designSkillFunction;
    if (function._attackEnemyEffect > 0)
        for (auto& [target, rangeList] : data._targetList)
            target->AddEffect(function._attackEnemyEffect, target->GetSelfHitOffset());

    const bool isMultiple = function._functionType == FunctionType::Multiple_Attack;
    const int count = isMultiple ? TruncToInt<int>(function.Value(1, data._skillLevel)) : 1;
    const float interval = isMultiple ? function.Value(2, data._skillLevel) : 0;
    const float casting =
        skill._damageCastingTime > 0 ? skill._damageCastingTime : std::max(_designCharacter->_defaultCastingTime, 0.0f);
    auto isFull = [this] { return _attackSchedule.size() >= maxScheduledHits || !_battleData->SpendHitBudget(); };
    for (int i = 0; i < count && !_isDeath && !isFull(); ++i) {
        if (skill._activeTiming == ActiveTiming::Immediately)
            UseSkill(data);
        else
            _attackSchedule.push_back({interval * static_cast<float>(i) + casting, data});
    }
}

// A hit happens in the frame after its time has run out. The hit may kill this hero or clear the schedule.
void BattleObjectHero::ProcessAttackSchedule() {
    for (size_t i = 0; i < _attackSchedule.size() && !_isDeath;) {
        AttackScheduleData& entry = _attackSchedule[i];
        if (entry._time > 0) {
            entry._time -= Time::Delta();
            ++i;
            continue;
        }
        const SkillTargetData due = std::move(entry._skillTargetData);
        _attackSchedule.erase(_attackSchedule.begin() + static_cast<ptrdiff_t>(i));
        UseSkill(due);
    }
}

void BattleObjectHero::UseSkill(const SkillTargetData& data) {
    AddLog([&] { return fmt::format("{} 스킬 {} Lv.{}", GetLogName(), data._designSkill->_id, data._skillLevel); });
    _battleData->ClearCancelAttackSchedule();
    if (data._designSkill->_screenShaking > 0) _battleData->ScreenShaking(data._designSkill->_screenShaking);
    if (data._designSkillFunction->_functionType == FunctionType::Penetrate_Attack)
        _battleData->PenetrateFire(*this, {data._designSkill, data._skillLevel, data._designSkillFunction});
    else
        HitTargets(data);
    _battleData->CancelAttackSchedule();

    if (!Tutorial::IsClear(Tutorial::First_Battle_Attack) && !IsInvoking(&BattleObjectHero::FirstBattleTutorial))
        Invoke(&BattleObjectHero::FirstBattleTutorial, tutorialDelay);
}

void BattleObjectHero::HitTargets(const SkillTargetData& data) {
    const DesignSkillFunctionData& function = *data._designSkillFunction;
    bool isFirst = true;
    for (auto& [main, rangeList] : data._targetList) {
        BattleObjectBase* target = Living(main);
        if (!target) continue;
        if (std::exchange(isFirst, false))
            AddEffect(data._designSkill->_damageCastingTimeAttackEffect, GetHitOffset(target->X() <= X()));

        if ((function._arrowEffect != 0 ? function._arrowEffect : _designCharacter->_arrowEffect) >= 1) {
            _battleData->ArrowFire(*this, {data._designSkill, data._skillLevel, &function, target, rangeList});
            continue;
        }
        ActionSkillAndReflect(*target, function, data._skillLevel);
        for (auto near : rangeList)
            if (Living(near)) ActionSkillAndReflect(*near, function, data._skillLevel);
    }
}

// Removes the target from all scheduled hits. The hits stay in the schedule, even without any target.
void BattleObjectHero::CancelAttackSchedule(const BattleObjectBase& target) {
    if (&target == this) return;
    for (auto& entry : _attackSchedule) {
        auto& targets = entry._skillTargetData._targetList;
        for (auto& main : targets) std::erase(main._rangeList, &target);
        std::erase_if(targets, [&](auto& main) { return main._target == &target; });
    }
}

void BattleObjectHero::FirstBattleTutorial() {
    if (!Tutorial::IsClear(Tutorial::First_Battle_Attack)) Tutorial::AddTutorialTemplate(Tutorial::First_Battle_Attack);
}
