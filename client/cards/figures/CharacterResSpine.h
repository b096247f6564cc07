#pragma once

#include "client/cards/figures/CharacterResBase.h"

class UISkeleton;
class UISprite;

// Draws a character as one animated skeleton. When the character dies, a tomb is shown for a moment.
class CharacterResSpine : public CharacterResBase {
public:
    void Init(SceneObject& parent, const Setup& setup) override;
    void Pool() override;

    void ChangeAnimation(const std::string& animation) override;  // throws if the figure doesn't have that animation
    std::string_view GetCurrentAnimation() const override;
    void StopAnimation() override;
    float GetAnimationSpeed() const override;

    void SetWin() override;  // lets a running attack finish first
    void Death() override;
    void ObjectDestroy() override;
    void SetSkillSummon() override;

    bool GetFlipX() const override;
    void SetFlipX(bool flip) override;
    void ShowShadow(bool isShow) override;
    void ShedLightOn(UIWidget& floor) override;
    void ResetColor() override { Tint({}); }
    void SetSortingOrder(int order) override;

protected:
    void Tint(Color color) override;
    void Fade(float alpha) override { Tint({1, 1, 1, alpha}); }
    std::vector<SceneObject*> FloorParts() const override;

private:
    void UpdateRes();
    void InitCollider();
    bool HasArt() const;
    void CompleteAnimation() { ChangeAnimation("idle"); }
    void LoopVictory();
    void DestroySoon() { Invoke(&CharacterResSpine::ObjectDestroy, 0.1f); }

    Ref<UISkeleton> _skeletonAnimation, _tombSkeletonAnimation;
    Ref<UISprite> _shadow;
    Ref<UIWidget> _light;
};
