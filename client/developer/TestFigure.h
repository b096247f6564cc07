#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class CharacterResBase;
class UIWidget;
struct DesignCharacterData;
struct DesignSkillEffectData;

// On the template of a battle's hero in the test scene: it looks like one, but only does what it is told.
class TestFigure : public Component {
public:
    static TestFigure& Add(SceneObject& parent, float x, UIWidget& renderTarget);

    void Change(Row<DesignCharacterData> row, bool isFlipped);  // nothing without a row
    void ChangeAnimation(const std::string& name);
    void ShowDrawLine(bool isShown);  // its body and its reach

    void AddEffect(int effectId, Vec2 offset);  // seen from its middle
    void AddDamageLabel();
    // The row's template, at the size that it has for this character; none where either is missing.
    SceneObject* MakeEffect(Row<DesignSkillEffectData> effect, SceneObject& parent) const;

    Row<DesignCharacterData> DesignRow() const { return _row; }
    bool IsFlipped() const { return _isFlipped; }
    Vec2 Center() const;  // in its parent

private:
    Row<DesignCharacterData> _row;
    bool _isFlipped = false;
    Ref<CharacterResBase> _figure;
    Ref<UIWidget> _renderTarget;
};
