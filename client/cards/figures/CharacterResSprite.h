#pragma once

#include <vector>

#include "client/cards/figures/CharacterResBase.h"

class Animator;

// Draws a character whose art is a template. Its parts are separate objects, with an Animator and a child "Shadow".
class CharacterResSprite : public CharacterResBase {
public:
    void Init(SceneObject& parent, const Setup& setup) override;
    void Pool() override;

    void ChangeAnimation(const std::string& animation) override;
    std::string_view GetCurrentAnimation() const override;
    void StopAnimation() override;
    float GetAnimationSpeed() const override;

    void SetWin() override { ChangeAnimation("victory"); }
    void Death() override;
    void DeathAnimation() override;
    void SetSkillSummon() override;

    bool GetFlipX() const override;
    void SetFlipX(bool flip) override;
    void ShowShadow(bool isShow) override;
    void ResetColor() override;
    void SetColliderSize(float width, float height) override;

    void Update() override { CheckAnimationEnd(); }

protected:
    void Tint(Color color) override;
    void Fade(float alpha) override;
    std::vector<SceneObject*> FloorParts() const override;

private:
    struct Part {
        Ref<UIWidget> widget;
        Color color;  // the original colour
    };

    SceneObject* Shadow() const;
    void UpdateRes();
    void CheckAnimationEnd();

    Ref<SceneObject> _baseScale, _templates;
    Ref<Animator> _animator;
    std::string _animationState;
    std::vector<Part> _parts;  // without the shadow
};
