#include "client/battle/units/BattleThrowManager.h"

#include "client/battle/Battle.h"
#include "client/battle/units/BattleObjectArrow.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectPenetrate.h"
#include "client/core/ResManager.h"
#include "engine/controls/Springs.h"
#include "engine/objects/Template.h"
#include "engine/widgets/BeforeDraw.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIWidget.h"
#include "tables/characters/DesignCharacter.h"

namespace {

constexpr float defaultSpeed = 50, defaultHeight = 10;
constexpr size_t maxShots = 1000;  // at a time; with a faulty table row, shots may never land

Row<DesignSkillEffectData> EffectOf(const BattleObjectHero& attacker, const ArrowData& data) {
    const int own = data._designSkillFunction->_arrowEffect;
    return TableManager::Get<DesignSkillEffect>().GetData(own > 0 ? own : attacker.GetDesignCharacter()->_arrowEffect);
}

float SpeedOf(Row<DesignSkillEffectData> effect) {
    return effect ? static_cast<float>(effect->_arrowSpeed) : defaultSpeed;
}

// Lets the shot start at the attacker's hand and quickly move to its real position.
void CatchUp(SceneObject& look, Vec2 handOffset) {
    constexpr float springStrength = 8;
    const Vec2 place = look.Position();
    look.SetPosition(place + handOffset);
    SpringPosition::Begin(look, place, springStrength);
}

}  // namespace

void BattleThrowManager::Init() {
    _prefabArrow = ResManager::NeedObject("Battle/Prefab/", "Prefab_BattleObjectArrow");
}

// Creates a shot whose picture points to the left. BattleObjectArrow or BattleObjectPenetrate turns it as needed.
SceneObject& BattleThrowManager::MakeShot(const BattleObjectHero& attacker, Row<DesignSkillEffectData> effect,
                                          SceneObject& parent, Vec2 handOffset) {
    SceneObject& shot = parent.Create("Shot");
    if (_pending.size() == _pending.capacity()) std::erase_if(_pending, [](auto& waiting) { return !waiting.shot; });
    if (!std::exchange(_isWaitingForDraw, true)) BeforeDraw::Call({this, &BattleThrowManager::Show});
    _pending.push_back({shot, effect, effect && effect->_scale ? attacker.GetEffectScale() : 1, attacker._renderTarget,
                        attacker._renderQValue + 1, handOffset});
    Battle::PlayBattleSE(effect);
    return shot;
}

void BattleThrowManager::Show() {
    _isWaitingForDraw = false;
    for (auto& [shot, effect, scale, renderTarget, renderQValue, handOffset] : std::exchange(_pending, {})) {
        if (!shot) continue;
        auto prefab =
            effect ? ResManager::GetObject(effect->_templateData._folder, effect->_templateData._template) : nullptr;
        SceneObject& look = (prefab ? prefab : _prefabArrow)->Make(*shot);
        look.SetScale(look.Scale() * scale);
        if (handOffset != Vec2{}) CatchUp(look, handOffset * shot->Scale());  // the shot may be mirrored
        DrawAbove::Attach(look, *renderTarget, renderQValue);
    }
}

void BattleThrowManager::FireArrow(BattleObjectHero& attacker, const ArrowData& data) {
    if (Object().ChildCount() >= maxShots) return;
    const auto effect = EffectOf(attacker, data);
    SceneObject& holder = Object().Create("Rotation");
    holder.SetAngles({0, 180, 0});
    const float height = effect ? static_cast<float>(effect->_arrowHeight) : defaultHeight;
    MakeShot(attacker, effect, holder).Add<BattleObjectArrow>().Init(attacker, data, height, SpeedOf(effect));
}

void BattleThrowManager::FirePenetrate(BattleObjectHero& attacker, const ArrowData& data) {
    if (Object().ChildCount() >= maxShots) return;
    const auto effect = EffectOf(attacker, data);
    MakeShot(attacker, effect, Object(), attacker._drawOffset)
        .Add<BattleObjectPenetrate>()
        .Init(attacker, data, SpeedOf(effect));
}
