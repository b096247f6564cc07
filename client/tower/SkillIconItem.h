#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"
#include "protocol/owned/TowerSkill.h"

class UIButton;

// An entry in the list of tower skills. Shows the skill's card and whether it is locked, ready or deployed.
class SkillIconItem : public Component {
public:
    using Press = Callback<void(SkillIconItem&)>;

    void Init(TowerSkill::SkillType type, Press reqSelect, Press reqDeploy);
    void UpdateIcon();
    void OnSelectItem(bool isSelected);
    void ShowHotTime(bool isShown);

    TowerSkill Skill() const;  // as the player has it, or at level 1
    bool IsDeployed() const;

private:
    void OnMessage(UIButton& button);

    TowerSkill::SkillType _type{};
    Press _reqSelect, _reqDeploy;
};
