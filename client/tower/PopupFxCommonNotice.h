#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/battle/DesignTowerSkill.h"

// The tower has grown high enough for a new skill. Any button closes it.
class PopupFxCommonNotice : public PopupBase {
public:
    void InitPopup(DesignTowerSkillData::SkillType skillType);
};
