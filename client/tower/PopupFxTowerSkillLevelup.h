#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/battle/DesignTowerSkill.h"

// A skill of the tower has risen. Any button closes it.
class PopupFxTowerSkillLevelup : public PopupBase {
public:
    void InitPopup(DesignTowerSkillData::SkillType skillType, int level);
};
