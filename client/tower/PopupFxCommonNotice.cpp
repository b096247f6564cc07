#include "client/tower/PopupFxCommonNotice.h"

#include "client/frame/widgets/Fill.h"
#include "client/tower/PopupFxTowerSkillLevelup.h"
#include "engine/animation/ClipPlayer.h"

namespace {

enum Text { newSkill = 57711 };

}  // namespace

void PopupFxCommonNotice::InitPopup(DesignTowerSkillData::SkillType skillType) {
    PopupFxTowerSkillLevelup::AddCard(Object().Child("ItemPosition"), skillType, 1);
    Fill::Text(Object(), "Message", newSkill);
    Object().Need<ClipPlayer>().Play("Ani_FxCommonNotice");
}
