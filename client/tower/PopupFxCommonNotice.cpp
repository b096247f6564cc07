#include "client/tower/PopupFxCommonNotice.h"

#include "client/frame/widgets/Fill.h"
#include "client/tower/TowerSkillCard.h"
#include "engine/animation/ClipPlayer.h"
#include "protocol/owned/TowerSkill.h"

namespace {

enum Text { newSkill = 57711 };

}  // namespace

void PopupFxCommonNotice::InitPopup(DesignTowerSkillData::SkillType skillType) {
    const auto skill = TowerSkill::EmptyBuild(skillType);
    TowerSkillCard::Show(Object().Child("ItemPosition"), &skill);
    Fill::Text(Object(), "Message", newSkill);
    Fill::Text(Object(), "Effect", skill.GetDesignTowerSkillLevel()->GetDescription());
    Object().Need<ClipPlayer>().Play("Ani_FxCommonNotice");
}
