#include "client/battle/units/BattleObjectArrow.h"

#include <numbers>

#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/frame/effects/TweenJump.h"

void BattleObjectArrow::Init(BattleObjectHero& attacker, const ArrowData& arrowData, float arrowHeight,
                             float arrowSpeed) {
    _attacker = attacker;
    _arrowData = arrowData;

    const BattleObjectBase& target = *arrowData._target;
    const bool isLeft = attacker.X() < target.X();
    const Vec2 start = attacker.GetCenterPos() + attacker.GetArrowAttackOffset(isLeft, *arrowData._designSkill);
    const Vec2 end = target.GetCenterPos() + target.GetHitOffset(isLeft), offset = end - start;
    Object().SetAngle((isLeft ? -90 : -180) * std::atan2(offset.y, offset.x) / std::numbers::pi_v<float>);

    // The flight time follows from the positions of the two units. The visible path starts and ends where the units are
    // drawn, which may be beside their positions.
    const float height = std::abs(offset.x) / 1000 * std::max(arrowHeight, 0.0f);
    TweenJump::Begin(*Object().Parent(), {.duration = offset.Length() / arrowSpeed,
                                          .start = start + attacker._drawOffset,
                                          .end = end + target._drawOffset,
                                          .height = height})
        .SetEndDelegate({this, &BattleObjectArrow::Hit});
    attacker.AddLog([&] { return attacker.GetLogName() + " 투사체 발사"; });
}

// Hits even if the attacker has died in the meantime, as long as the attacker's object still exists.
void BattleObjectArrow::Hit(SceneObject& holder, int, int) {
    if (BattleObjectHero* attacker = _attacker.Get()) {
        const DesignSkillFunctionData& function = *_arrowData._designSkillFunction;
        attacker->_battleData->ClearCancelAttackSchedule();
        if (BattleObjectBase* target = Living(_arrowData._target)) {
            target->AddEffect(function._arrowAttackEnemyEffect, target->GetSelfHitOffset());
            attacker->ActionSkillAndReflect(*target, function, _arrowData._skillLevel);
        }
        for (auto near : _arrowData._rangeList)
            if (Living(near)) attacker->ActionSkillAndReflect(*near, function, _arrowData._skillLevel);
        attacker->_battleData->CancelAttackSchedule();
    }
    holder.Destroy();
}
