#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/frame/effects/FadeColorView.h"
#include "tables/reading/Row.h"

class BoxCollider;
class UIWidget;
struct DesignCharacterData;
struct DesignSkinData;
struct ResourceData;

// Draws a character, in a battle or in a window: the child "CharacterRes" of whatever stands for it. Its row says which
// kind of renderer it gets. Without its art a renderer shows nothing and is always "idle".
class CharacterResBase : public FadeColorView {
public:
    // Who is drawn, and where in the order of things.
    struct Setup {
        bool isUser = true;  // on the player's side
        Row<DesignCharacterData> designCharacter = {};
        Row<DesignSkinData> designSkin = {};  // none: as it came
        float scale = 1;
        Color shade = {};                  // of those who stand farther away
        UIWidget* renderTarget = nullptr;  // it is drawn just above this one,
        int renderQValue = 2;              // and above those with a lower value
    };

    // A parent that has a renderer of the right kind gets that one back from the pool, as it was set up before.
    static CharacterResBase& Add(SceneObject& parent, const Setup& setup);
    virtual void Init(SceneObject& parent, const Setup& setup);
    virtual void Pool() = 0;  // shown again, after a death or a summon

    // Asking for the one that runs changes nothing. "idle" and "run" loop; all others end in "idle".
    virtual void ChangeAnimation(const std::string& animation) = 0;
    virtual std::string_view GetCurrentAnimation() const = 0;
    virtual void StopAnimation() = 0;
    virtual float GetAnimationSpeed() const = 0;
    void SetAttackSpeed(float attackSpeed) { _attackSpeed = attackSpeed; }  // seconds from one attack to the next
    float GetAttackDuration() const { return _attackDuration; }             // of the last animation that has an end
    static bool IsLoopAnimation(std::string_view animation) { return animation == "idle" || animation == "run"; }

    virtual void SetWin() = 0;
    virtual void Death() = 0;  // ends with the destruction of the parent
    virtual void DeathAnimation() {}
    virtual void ObjectDestroy();
    virtual void SetSkillSummon() = 0;  // hidden, and deaf to animations, until Pool

    // Figures face left; flipped ones right.
    virtual bool GetFlipX() const = 0;
    virtual void SetFlipX(bool flip) = 0;
    virtual void ShowShadow(bool isShow) = 0;
    virtual void ShedLightOn(UIWidget&) {}  // in place of the ground that it stands on

    void ChangeColor(Color color, float time);  // a time of 0: until ResetColor
    void FadeColor(float alpha) override;       // 0 to 255
    virtual void ResetColor() = 0;

    virtual void SetSortingOrder(int order) { _sortingOrder = order; }
    void SetRenderQValue(int value);
    int GetRenderQValue() const { return _renderQValue; }

    // The box round the figure. It lets touches through until somebody waits for them.
    BoxCollider* GetCollider() const;
    virtual void SetColliderSize(float, float) {}
    void SetPressEvent(Callback<void()> del);

protected:
    virtual void Tint(Color color) = 0;
    virtual void Fade(float alpha) = 0;                        // 0 to 1
    virtual std::vector<SceneObject*> OnTheFloor() const = 0;  // its shadow, and the light that it sheds

    const ResourceData& Art() const;
    bool IsOnGround() const;
    void UpdateRenderQ();
    // The speed for an animation that is so long; it also works out the attack's duration.
    float TimeAnimation(std::string_view animation, float length);

    Ref<SceneObject> _parent;
    Ref<BoxCollider> _collider;
    Row<DesignCharacterData> _designCharacter;
    Row<DesignSkinData> _designSkin;
    float _scale = 1;
    Color _shade;
    int _sortingOrder = 0;
    bool _isUser = true, _isSkillSummon = false;

private:
    float GetAttackTimeScale(float length, float baseTimeScale) const;
    void EndColor() { ResetColor(); }

    Ref<UIWidget> _renderTarget;
    int _renderQValue = 2;
    float _attackSpeed = 1, _attackDuration = 100;
};
