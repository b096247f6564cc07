#include "client/tower/SkillIconItem.h"

#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/tower/TowerSkillCard.h"
#include "rules/LevelUpOffer.h"

void SkillIconItem::Init(TowerSkill::SkillType type, Press reqSelect, Press reqDeploy) {
    _type = type;
    _reqSelect = std::move(reqSelect);
    _reqDeploy = std::move(reqDeploy);
    SceneDirector::BuildButtonMessage(Object(), {this, &SkillIconItem::OnMessage});
    UpdateIcon();
}

void SkillIconItem::UpdateIcon() {
    const TowerSkill skill = Skill();
    TowerSkillCard::Show(Object().Child("SkillIconPosition"), &skill);

    const int towerLevel = Global::Instance()._towerManager._tower._level;
    const bool isLocked = LevelUpOffer::Of(skill, towerLevel).obstacle == LevelUpOffer::Obstacle::Locked;
    Fill::Show(Object(), "Button_Use", !isLocked && !IsDeployed());
    Fill::Show(Object(), "Button_Used", !isLocked && IsDeployed());
    Fill::Show(Object(), "Button_Lock", isLocked);
    Fill::Text(Object(), "Button_Lock/Num_Level", LevelText("LV.{0}", skill.GetDesignTowerSkill()->_needTowerLevel));
}

void SkillIconItem::OnSelectItem(bool isSelected) {
    Fill::Show(Object(), "Select", isSelected);
}

void SkillIconItem::ShowHotTime(bool isShown) {
    Fill::Show(Object(), "HotTime", isShown);
}

TowerSkill SkillIconItem::Skill() const {
    auto* owned = Global::Instance()._towerManager.GetTowerSkill(_type);
    return owned ? *owned : TowerSkill::EmptyBuild(_type);
}

bool SkillIconItem::IsDeployed() const {
    auto* deployed = Global::Instance()._towerManager.GetDeployTowerSkill();
    return deployed && deployed->_type == _type;
}

void SkillIconItem::OnMessage(UIButton& button) {
    if (button.Name() == "Button_Use" || button.Name() == "Button_Used") return _reqDeploy(*this);
    if (button.Name() != "Button_Lock") return _reqSelect(*this);
}
