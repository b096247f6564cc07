#include "client/tower/TowerSkillCard.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "engine/objects/SceneObject.h"
#include "protocol/owned/TowerSkill.h"

SceneObject& TowerSkillCard::Show(SceneObject& parent, const TowerSkill* skill) {
    parent.DestroyChildren();
    SceneObject& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_TowerSkillCard", parent);
    Fill::Show(card, "On", skill != nullptr);
    if (!skill) return card;
    Fill::Sprite(card, "On/Image", skill->GetDesignTowerSkill()->_sprite);
    Fill::Text(card, "On/Lv", std::to_string(skill->_level));
    return card;
}
