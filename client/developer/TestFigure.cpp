#include "client/developer/TestFigure.h"

#include "client/battle/view/BattleObjectEffect.h"
#include "client/cards/figures/CharacterResBase.h"
#include "client/core/ResManager.h"
#include "client/developer/TestForm.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/TimeBomb.h"
#include "client/frame/widgets/Fill.h"
#include "engine/animation/UISkeleton.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Template.h"
#include "engine/widgets/DrawList.h"
#include "protocol/owned/Character.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignSkillEffect.h"
#include "tables/characters/DesignCharacter.h"

namespace {

constexpr int figureQueue = 3, effectQueue = 20;  // above the render target
constexpr float effectTime = 2, reachHeight = 10;

}  // namespace

TestFigure& TestFigure::Add(SceneObject& parent, float x, UIWidget& renderTarget) {
    SceneObject& hero = ResManager::GetObject_Inst("Battle/Prefab/", "Prefab_BattleObjectHero", parent);
    hero.SetPosition({x, 0});
    Fill::Show(hero, "UI/HP", false);
    auto& figure = hero.Add<TestFigure>();
    figure._renderTarget = renderTarget;
    return figure;
}

void TestFigure::Change(Row<DesignCharacterData> row, bool isFlipped) {
    if (!row) return;
    _row = row;
    _isFlipped = isFlipped;

    // CharacterResBase::Add would reuse the old renderer, which would still show the old character.
    if (auto* old = Object().Find("Figure")) old->Destroy();
    const float scale = row->_resourceData._scale;
    _figure = CharacterResBase::Add(
        Object().Create("Figure"),
        {.designCharacter = row, .scale = scale, .renderTarget = _renderTarget.Get(), .renderQValue = figureQueue});
    _figure->SetFlipX(isFlipped);
    _figure->ChangeAnimation("idle");

    const BoxCollider& body = *_figure->GetCollider();
    const Vec2 size{row->_size, body.Size().y * scale};
    Object().Child("Effect").SetPosition({0, body.Center().y * scale});
    Object().Child("UI/Box").Need<UIWidget>().SetSize(size);
    SceneObject& reach = Object().Child("UI/AttackDistance");
    const float side = isFlipped ? 1 : -1;
    reach.Need<UIWidget>().SetSize({static_cast<float>(row->GetCharacter()->GetAttackDistance({})), reachHeight});
    reach.SetPosition({side * size.x / 2, size.y / 2});
    reach.SetScale({side, 1});
}

void TestFigure::ChangeAnimation(const std::string& name) {
    if (auto* skeleton = Object().GetBelow<UISkeleton>(); skeleton && !skeleton->Has(name))
        throw TestForm::Mistake{fmt::format("Animation not spine: found: {}", name)};
    _figure->ChangeAnimation("idle");  // so that an animation that is already running starts again
    _figure->ChangeAnimation(name);
}

void TestFigure::ShowDrawLine(bool isShown) {
    Fill::Show(Object(), "UI/Box", isShown);
    Fill::Show(Object(), "UI/AttackDistance", isShown);
}

SceneObject* TestFigure::MakeEffect(Row<DesignSkillEffectData> effect, SceneObject& parent) const {
    if (!effect || effect->_templateData._template.empty()) return nullptr;
    const auto prefab = ResManager::GetObject(effect->_templateData._folder, effect->_templateData._template);
    if (!prefab) return nullptr;

    SceneObject& object = prefab->Make(parent);
    object.SetName(std::to_string(effect->_id));
    DrawAbove::Attach(object, *_renderTarget, effectQueue);
    if (effect->_scale && effect->_location == DesignSkillEffectData::Location::Target)
        object.SetScale(object.Scale() * _row->_effectScale);
    return &object;
}

void TestFigure::AddEffect(int effectId, Vec2 offset) {
    SceneObject* effect =
        MakeEffect(TableManager::Get<DesignSkillEffect>().GetData(effectId), Object().Child("Effect"));
    if (!effect) return;

    const Vec2 mirror{_isFlipped ? -1.0f : 1.0f, 1};
    effect->SetScale(effect->Scale() * mirror);
    effect->SetPosition(effect->Position() + offset * mirror);
    BattleObjectEffect::RemoveAnimation(*effect);
    auto& bomb = effect->GetOrAdd<TimeBomb>();
    if (bomb._time <= 0) bomb.SetTime(effectTime);
    bomb.StartBomb();
}

void TestFigure::AddDamageLabel() {
    SceneObject& label = ResManager::GetObject_Inst("Battle/Prefab/", "Prefab_DamageLabel", Object().Child("Effect"));
    Fill::Text(label, "Label", "100");
    AnimationSequence::Add(label).PlaySequence({"Ani_FontDamage"});
}

Vec2 TestFigure::Center() const {
    return Object().Position() + Object().Child("Effect").Position();
}
