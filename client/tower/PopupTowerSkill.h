#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "client/tower/RiseView.h"

class SkillIconItem;

// All skills of the tower: what each does now and at its next level. One can be raised, and one deployed for battles.
class PopupTowerSkill : public PopupBase {
public:
    void InitPopup();
    void OnUpgradeSkill();  // the selected one has risen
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

    RiseView _rise{EventBuff::type::tower_skill_levelUp_price_down};
    std::vector<Ref<SkillIconItem>> _icons;
    Ref<SkillIconItem> _focusSkillIcon;
    float _deployCollTime = 0;  // seconds in which no further request is sent
};
