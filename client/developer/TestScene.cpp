#include "client/developer/TestScene.h"

#include <numbers>

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "client/battle/windows/PopupLevelUp.h"
#include "client/characters/growth/PopupFxCharacterEnchant.h"
#include "client/characters/growth/PopupFxCharacterGradeUp.h"
#include "client/developer/TestFigure.h"
#include "client/developer/TestForm.h"
#include "client/developer/Workbench.h"
#include "client/frame/effects/TweenJump.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/IncreaseGauge.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignSkillEffect.h"
#include "tables/characters/DesignCharacter.h"

namespace {

constexpr float attackerX = 223, targetX = -230, slowTimeScale = 0.1f, maxSeconds = 999'999;

const DesignCharacter& Characters() {
    return TableManager::Get<DesignCharacter>();
}

Shared<Character> Sample() {
    auto sample = Characters()._data.at(0)->GetCharacter();
    sample->_idx = 1;
    sample->_level = 10;
    sample->_enchantLevel = 3;
    sample->_grade = 2;
    return sample;
}

// Returns where a hit from the left lands, relative to the figure's centre.
Vec2 HitOffsetOf(const TestFigure& figure) {
    return {float(figure.DesignRow()->_damagePositionX), float(figure.DesignRow()->_damagePositionY)};
}

}  // namespace

void TestScene::InitScene() {
    InitSceneStart();
    PrepareWorkbench();
    SceneDirector::BuildButtonMessage(*_root, {this, &TestScene::Message});

    _effectTestRoot = _root->Child("EffectTest");
    auto& target = _root->Child("Target").Need<UIWidget>();
    _character = TestFigure::Add(*_effectTestRoot, attackerX, target);
    _character->Change(Characters()._data.at(0), false);
    _damageTargetCharacter = TestFigure::Add(*_effectTestRoot, targetX, target);
    _damageTargetCharacter->Change(Characters()._data.at(1), true);
    InitSceneEnd();
}

void TestScene::Update() {
    _deltaTime = std::min(_deltaTime + Time::Delta(), maxSeconds);
    const auto milliseconds = static_cast<int>(_deltaTime * 1000);
    Fill::Text(
        *_effectTestRoot, "Menu/Slow/Time",
        FormatText("{0:00} : {1:00} .{2:000}", milliseconds / 60'000, milliseconds / 1000 % 60, milliseconds % 1000));
}

TestForm TestScene::Form() const {
    return TestForm(_effectTestRoot->Child("Menu"));
}

void TestScene::Message(UIButton& button) {
    constexpr std::pair<std::string_view, void (TestScene::*)()> actions[] = {
        {"CharacterSet", &TestScene::ChangeCharacter},
        {"EnemySet", &TestScene::ChangeDamageTarget},
        {"Flip", &TestScene::Flip},
        {"ShowDrawLine", &TestScene::ToggleDrawLine},
        {"Slow", &TestScene::ToggleSlow},
        {"Effect", &TestScene::AddEffect},
        {"ArrowEffect", &TestScene::AddArrow},
        {"DamageCasting", &TestScene::DamageCasting},
        {"CharacterEnchant", &TestScene::ShowEnchant},
        {"CharacterUpGrade", &TestScene::ShowGradeUp},
        {"IncreaseGauge", &TestScene::FillGauge},
    };
    for (auto [name, action] : actions)
        if (button.Name() == name) return Try(action);
}

void TestScene::Try(void (TestScene::*action)()) try { (this->*action)(); } catch (const TestForm::Mistake& mistake) {
    TestForm::Show(mistake);
}

void TestScene::ChangeCharacter() {
    _character->Change(Characters().GetData(Form().Number("CharacterInput")), _character->IsFlipped());
}

void TestScene::ChangeDamageTarget() {
    _damageTargetCharacter->Change(Characters().GetData(Form().Number("EnemyInput")), true);
}

void TestScene::Flip() {
    _character->Change(_character->DesignRow(), !_character->IsFlipped());
}

void TestScene::ToggleDrawLine() {
    _showDrawLine = !_showDrawLine;
    _character->ShowDrawLine(_showDrawLine);
}

void TestScene::ToggleSlow() {
    Time::SetScale(Time::Scale() == 1 ? slowTimeScale : 1);
}

void TestScene::AddEffect() {
    _character->AddEffect(Form().Number("EffectInput"), {Form().Fraction("HitDamageX"), Form().Fraction("HitDamageY")});
}

// Shoots an arrow as a battle does.
void TestScene::AddArrow() {
    const auto effect = TableManager::Get<DesignSkillEffect>().GetData(Form().Number("ArrotInput"));
    const bool isFlipped = _character->IsFlipped();
    const Vec2 mirror{isFlipped ? -1.0f : 1.0f, 1};
    const Vec2 start = _character->Center() + Vec2{Form().Fraction("ArrowX"), Form().Fraction("ArrowY")} * mirror;
    const Vec2 end = _damageTargetCharacter->Center() + HitOffsetOf(*_damageTargetCharacter) * Vec2{-mirror.x, 1};
    const Vec2 offset = end - start;

    if (_arrow) _arrow->Destroy();
    _arrow = _effectTestRoot->Create("arrowRoot");
    _arrow->SetAngles({0, 180, 0});
    SceneObject* shot = _character->MakeEffect(effect, *_arrow);
    if (!shot || effect->_arrowSpeed <= 0) return _arrow->Destroy();

    shot->SetAngle((isFlipped ? -90 : -180) * std::atan2(offset.y, offset.x) / std::numbers::pi_v<float>);
    TweenJump::Begin(*_arrow,
                     {.duration = offset.Length() / static_cast<float>(effect->_arrowSpeed),
                      .start = start,
                      .end = end,
                      .height = std::abs(offset.x) / 1000 * static_cast<float>(std::max(effect->_arrowHeight, 0))})
        .SetEndDelegate({this, [this](SceneObject& arrow, int, int) {
                             arrow.Destroy();
                             Try(&TestScene::Hit);
                         }});
}

void TestScene::DamageCasting() {
    const std::string animation = Form().Text("AnimationInput");
    if (animation.empty()) return;
    const float castingTime = Form().Fraction("DamageCastingInput");
    _character->ChangeAnimation(animation);
    _deltaTime = 0;
    Invoke([this] { Try(&TestScene::Damage); }, castingTime);
}

void TestScene::Damage() {
    if (Form().Text("ArrotInput").empty()) return Hit();
    AddArrow();
}

void TestScene::Hit() {
    _damageTargetCharacter->AddDamageLabel();
    _damageTargetCharacter->AddEffect(Form().Number("EffectInput", 0), HitOffsetOf(*_damageTargetCharacter));
}

void TestScene::ShowEnchant() {
    PopupManager::Instance().Show<PopupFxCharacterEnchant>()->InitPopup(*Sample());
}

void TestScene::ShowGradeUp() {
    PopupManager::Instance().Show<PopupFxCharacterGradeUp>()->InitPopup(*Sample());
}

void TestScene::FillGauge() {
    auto& gauge = IncreaseGauge::Add(_root->Child("Point/Guage"));
    gauge.SetLabel(_root->Child("Point/Label").Need<UILabel>());
    gauge.Clear();
    gauge.AddData(Global::GetExpIncreaseData(10, 57));
    gauge.SetCallback({this, [] { Log::Normal("EndIncreaseGauge"); }});
    gauge.SetMaxCallback(
        {&gauge, [&gauge](int64_t exp) { PopupManager::Instance().Show<PopupLevelUp>()->InitPopup(exp, &gauge); }});
    gauge.StartIncrease();
}
