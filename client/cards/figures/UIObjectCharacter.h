#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class BoxCollider;
class CharacterResBase;
class UIWidget;
struct Character;
struct DesignCharacterData;
struct DesignSkinData;

// An animated character in a window or on a map, facing right, with its feet at the parent's position. Adding another
// character to the same parent replaces the first.
class UIObjectCharacter : public Component {
public:
    // The character is drawn just above the render target, and above characters with a lower renderQValue. With
    // isUIScale, a hero is about 320 high. To change the size, scale the parent.
    static UIObjectCharacter& Add(SceneObject& parent, const Character& character, bool isUIScale,
                                  UIWidget* renderTarget, int renderQValue, const std::string& initAni);
    static UIObjectCharacter& Add(SceneObject& parent, int characterDesignId, Row<DesignSkinData> designSkin,
                                  bool isUIScale, UIWidget* renderTarget, int renderQValue, const std::string& initAni);
    static UIObjectCharacter& Add(SceneObject& parent, Row<DesignCharacterData> designCharacter,
                                  Row<DesignSkinData> designSkin, bool isUIScale, UIWidget* renderTarget,
                                  int renderQValue, const std::string& initAni);
    static UIObjectCharacter& AddSkin(SceneObject& parent, Row<DesignSkinData> designSkin, UIWidget* renderTarget,
                                      int renderQValue, const std::string& ani);

    // If the character's table row is missing, these functions do nothing, or return 0 or null.
    void ChangeAnimation(const std::string& animation);
    void SetFlipX(bool isFlipX);
    void ShowShadow(bool isShow);
    void SetAttackSpeed(float attackSpeed);
    void SetPressEvent(Callback<void()> del);
    void SetRenderQValue(int value);
    int GetRenderQValue() const;
    BoxCollider* GetCollider() const;
    void SetDeath();

    CharacterResBase* GetCharacterRes() const;

private:
    void Init(Row<DesignCharacterData> designCharacter, Row<DesignSkinData> designSkin, bool isUIScale,
              UIWidget* renderTarget, int renderQValue);

    Row<DesignCharacterData> _designCharacter;
    Row<DesignSkinData> _designSkin;
    Ref<CharacterResBase> _characterResBase;
};
