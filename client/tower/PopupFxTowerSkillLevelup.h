#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/battle/DesignTowerSkill.h"

// Announces the new level of a tower skill. Any button closes the window.
class PopupFxTowerSkillLevelup : public PopupBase {
public:
    void InitPopup(DesignTowerSkillData::SkillType skillType, int level);
};
