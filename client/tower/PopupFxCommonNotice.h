#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/battle/DesignTowerSkill.h"

// Announces a tower skill that the tower's new level has unlocked. Any button closes the window.
class PopupFxCommonNotice : public PopupBase {
public:
    void InitPopup(DesignTowerSkillData::SkillType skillType);
};
