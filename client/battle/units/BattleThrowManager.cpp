#include "client/battle/units/BattleThrowManager.h"

#include "client/battle/Battle.h"
#include "client/battle/units/BattleObjectArrow.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectPenetrate.h"
#include "client/core/ResManager.h"
#include "engine/objects/Template.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIWidget.h"
#include "tables/characters/DesignCharacter.h"

namespace {

constexpr float defaultSpeed = 50, defaultHeight = 10;

Row<DesignSkillEffectData> EffectOf(const BattleObjectHero& attacker, const ArrowData& data) {
    const int own = data._designSkillFunction->_arrowEffect;
    return TableManager::Get<DesignSkillEffect>().GetData(own > 0 ? own : attacker.GetDesignCharacter()->_arrowEffect);
}

float SpeedOf(Row<DesignSkillEffectData> effect) {
    return effect ? static_cast<float>(effect->_arrowSpeed) : defaultSpeed;
}

}  // namespace

void BattleThrowManager::Init() {
    _prefabArrow = Templates::Get("Battle/Prefab/Prefab_BattleObjectArrow");
}

// Shots are drawn pointing to the left.
SceneObject& BattleThrowManager::MakeShot(const BattleObjectHero& attacker, Row<DesignSkillEffectData> effect,
                                          SceneObject& parent) {
    auto prefab =
        effect ? ResManager::GetObject(effect->_templateData._folder, effect->_templateData._template) : nullptr;
    SceneObject& shot = (prefab ? prefab : _prefabArrow)->Make(parent);
    if (effect && effect->_scale) shot.SetScale(shot.Scale() * attacker.GetEffectScale());
    DrawAbove::Place(shot, *attacker._renderTarget, attacker._renderQValue + 1);
    Battle::PlayBattleSE(effect);
    return shot;
}

void BattleThrowManager::FireArrow(BattleObjectHero& attacker, const ArrowData& data) {
    const auto effect = EffectOf(attacker, data);
    SceneObject& holder = Object().Create("Rotation");
    holder.SetAngles({0, 180, 0});
    const float height = effect ? static_cast<float>(effect->_arrowHeight) : defaultHeight;
    MakeShot(attacker, effect, holder).Add<BattleObjectArrow>().Init(attacker, data, height, SpeedOf(effect));
}

void BattleThrowManager::FirePenetrate(BattleObjectHero& attacker, const ArrowData& data) {
    const auto effect = EffectOf(attacker, data);
    MakeShot(attacker, effect, Object()).Add<BattleObjectPenetrate>().Init(attacker, data, SpeedOf(effect));
}
