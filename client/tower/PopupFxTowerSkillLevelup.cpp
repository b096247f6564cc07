#include "client/tower/PopupFxTowerSkillLevelup.h"

#include "client/tower/TowerSkillCard.h"
#include "engine/animation/ClipPlayer.h"
#include "protocol/owned/TowerSkill.h"

void PopupFxTowerSkillLevelup::InitPopup(DesignTowerSkillData::SkillType skillType, int level) {
    const TowerSkill skill{._type = skillType, ._level = level};
    TowerSkillCard::Show(Object().Child("ItemPosition"), &skill);
    Object().Need<ClipPlayer>().Play("Ani_FxTowerSkillLevelup");
}
