#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class CharacterResBase;
class UIWidget;
struct DesignCharacterData;
struct DesignSkillEffectData;

// A figure in the test scene, made from the template of a battle's hero. It only does what it is told.
class TestFigure : public Component {
public:
    static TestFigure& Add(SceneObject& parent, float x, UIWidget& renderTarget);

    void Change(Row<DesignCharacterData> row, bool isFlipped);  // null changes nothing
    void ChangeAnimation(const std::string& name);
    void ShowDrawLine(bool isShown);  // shows the figure's body and attack range

    void AddEffect(int effectId, Vec2 offset);  // `offset` is relative to the figure's centre
    void AddDamageLabel();
    // Creates the effect from its row's template, scaled for this character. Returns null if the row or the template is
    // missing.
    SceneObject* MakeEffect(Row<DesignSkillEffectData> effect, SceneObject& parent) const;

    Row<DesignCharacterData> DesignRow() const { return _row; }
    bool IsFlipped() const { return _isFlipped; }
    Vec2 Center() const;  // in the parent's coordinates

private:
    Row<DesignCharacterData> _row;
    bool _isFlipped = false;
    Ref<CharacterResBase> _figure;
    Ref<UIWidget> _renderTarget;
};
