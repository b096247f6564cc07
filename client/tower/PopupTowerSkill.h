#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "client/tower/LevelUpView.h"

class SkillIconItem;

// Shows all skills of the tower, with their effect now and at the next level. The player can raise the selected one,
// and deploy one for battles.
class PopupTowerSkill : public PopupBase {
public:
    void InitPopup();
    void OnUpgradeSkill();  // call after the selected skill has gained a level
    void OnDeploySkill() { UpdateIcons(); }

    void Message(UIButton& button) override;
    void UpdateEventBuff() override;
    void Update() override;

private:
    void UpdateIcons();
    void ReqSelect(SkillIconItem& icon);
    void UpdateDescription(const TowerSkill& skill);
    void UpdateConsume(const TowerSkill& skill);
    void ReqUpgrade(UIButton& button);
    void ReqDeploy(SkillIconItem& icon);

    LevelUpView _levelUpView{EventBuff::type::tower_skill_levelUp_price_down};
    std::vector<Ref<SkillIconItem>> _icons;
    Ref<SkillIconItem> _focusSkillIcon;
    float _deployCollTime = 0;  // seconds until the next request is allowed
};
