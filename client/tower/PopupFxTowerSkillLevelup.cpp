#include "client/tower/PopupFxTowerSkillLevelup.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/input/BoxCollider.h"
#include "tables/TableManager.h"

void PopupFxTowerSkillLevelup::InitPopup(DesignTowerSkillData::SkillType skillType, int level) {
    SceneObject& place = Object().Child("ItemPosition");
    place.DestroyChildren();
    AddCard(place, skillType, level);
    Object().Need<ClipPlayer>().Play("Ani_FxTowerSkillLevelup");
}

// The card is a button in battles; here a tap on it goes through to the popup.
void PopupFxTowerSkillLevelup::AddCard(SceneObject& parent, DesignTowerSkillData::SkillType skillType, int level) {
    SceneObject& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_TowerSkillCard", parent);
    for (auto* collider : card.AllBelow<BoxCollider>()) collider->Remove();
    Fill::Sprite(card, "On/Image", TableManager::Get<DesignTowerSkill>().GetDataType(skillType)->_sprite);
    Fill::Text(card, "On/Lv", std::to_string(level));
}
