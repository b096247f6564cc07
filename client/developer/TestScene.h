#pragma once

#include "client/frame/windows/SceneBase.h"

class TestFigure;
class TestForm;
class UIButton;

// For developers: an attacker and a target, to try animations, effects and shots, and to time them in slow motion.
class TestScene : public SceneBase {
public:
    void InitScene() override;
    bool AndroidBackButton() override { return false; }
    void Update() override;

private:
    TestForm Form() const;
    void Message(UIButton& button);

    // What the buttons do
    void ChangeCharacter();
    void ChangeDamageTarget();
    void Flip();
    void ToggleDrawLine();
    void ToggleSlow();
    void AddEffect();
    void AddArrow();
    void DamageCasting();
    void ShowEnchant();
    void ShowGradeUp();
    void FillGauge();

    void Try(void (TestScene::*action)());
    void Damage();
    void Hit();

    Ref<SceneObject> _effectTestRoot, _arrow;
    Ref<TestFigure> _character, _damageTargetCharacter;
    bool _showDrawLine = false;
    float _deltaTime = 0;  // the stopwatch: seconds since the last cast
};
