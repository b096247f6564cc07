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

// Draws a character, in a battle or in a window. The renderer is the child "CharacterRes" of the object that stands for
// the character. The character's table row decides which kind of renderer it gets. If the art is missing, the renderer
// shows nothing and its animation is always "idle".
class CharacterResBase : public FadeColorView {
public:
    // Which character to draw, how, and where in the drawing order.
    struct Setup {
        bool isUser = true;  // on the player's side
        Row<DesignCharacterData> designCharacter = {};
        Row<DesignSkinData> designSkin = {};  // null for the original look
        float scale = 1;
        Color shade = {};                  // tint for figures farther away
        UIWidget* renderTarget = nullptr;  // the figure is drawn just above this widget
        int renderQValue = 2;              // the figure is drawn above figures with a lower value
    };

    // If the parent already has a renderer of the right kind, that one is reused, and keeps its old setup.
    static CharacterResBase& Add(SceneObject& parent, const Setup& setup);
    virtual void Init(SceneObject& parent, const Setup& setup);
    virtual void Pool() = 0;  // shows the figure again after a death or a summon

    // Does nothing if that animation is already playing. "idle" and "run" loop; other animations are followed by
    // "idle".
    virtual void ChangeAnimation(const std::string& animation) = 0;
    virtual std::string_view GetCurrentAnimation() const = 0;
    virtual void StopAnimation() = 0;
    virtual float GetAnimationSpeed() const = 0;
    void SetAttackSpeed(float attackSpeed) { _attackSpeed = attackSpeed; }  // seconds from one attack to the next
    float GetAttackDuration() const { return _attackDuration; }             // of the last animation that didn't loop
    static bool IsLoopAnimation(std::string_view animation) { return animation == "idle" || animation == "run"; }

    virtual void SetWin() = 0;
    virtual void Death() = 0;  // destroys the parent at the end
    virtual void DeathAnimation() {}
    virtual void ObjectDestroy();
    virtual void SetSkillSummon() = 0;  // hides the figure and ignores animations until Pool

    // Figures face left; flipped ones right.
    virtual bool GetFlipX() const = 0;
    virtual void SetFlipX(bool flip) = 0;
    virtual void ShowShadow(bool isShow) = 0;
    virtual void ShedLightOn(UIWidget&) {}  // lights this widget instead of the ground below the figure

    void ChangeColor(Color color, float time);  // time in seconds; if 0, the colour stays until ResetColor
    void FadeColor(float alpha) override;       // 0 to 255
    virtual void ResetColor() = 0;

    virtual void SetSortingOrder(int order) { _sortingOrder = order; }
    void SetRenderQValue(int value);
    int GetRenderQValue() const { return _renderQValue; }

    // The touch area around the figure. Touches go through it until SetPressEvent sets a callback.
    BoxCollider* GetCollider() const;
    virtual void SetColliderSize(float, float) {}
    void SetPressEvent(Callback<void()> del);

protected:
    virtual void Tint(Color color) = 0;
    virtual void Fade(float alpha) = 0;                        // 0 to 1
    virtual std::vector<SceneObject*> FloorParts() const = 0;  // the figure's shadow and its light

    const ResourceData& Art() const;
    bool IsOnGround() const;
    void UpdateRenderQ();
    // Returns the playback speed for an animation of that length. Also sets the attack duration.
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
