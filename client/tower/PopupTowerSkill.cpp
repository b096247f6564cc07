#include "client/tower/PopupTowerSkill.h"

#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Faces.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/tower/PopupFxTowerSkillLevelup.h"
#include "client/tower/SkillIconItem.h"
#include "client/tower/TowerRequests.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

namespace {

constexpr int seconds = 66017;
constexpr float FIX_DELAY = 0.5f;
constexpr Color reached = Util::GetColor(255, 255, 255), notReached = Util::GetColor(244, 138, 138);

int TowerLevel() {
    return Global::Instance()._towerManager._tower._level;
}

void Describe(SceneObject& group, const DesignTowerSkillLevelData& level, const char* effect, const char* coolTime) {
    Fill::Text(group, effect, level.GetDescription());
    Fill::Text(group, coolTime, FormatText(TableManager::String(seconds), level._coolTime));
}

}  // namespace

void PopupTowerSkill::InitPopup() {
    _levelUpView.UpdateHotTimes();
    SceneObject& grid = Object().Child("SkillIconGroup/Grid");
    grid.DestroyChildren();
    _icons.clear();
    for (auto& row : TableManager::Get<DesignTowerSkill>()._data) {
        auto& icon = ResManager::GetObject_Inst("Prefab/Object/", "Prefab_TowerSkillSelect", grid).Add<SkillIconItem>();
        icon.Init(row->_type, {this, &PopupTowerSkill::ReqSelect}, {this, &PopupTowerSkill::ReqDeploy});
        _icons.push_back(icon);
    }
    grid.Need<UIGrid>().Reposition();
    UpdateIcons();

    const auto deployed = std::ranges::find_if(_icons, [](auto& icon) { return icon->IsDeployed(); });
    ReqSelect(deployed != _icons.end() ? **deployed : *_icons.at(0));
}

void PopupTowerSkill::UpdateIcons() {
    for (auto& icon : _icons) {
        icon->UpdateIcon();
        icon->ShowHotTime(_levelUpView.IsCheaper(LevelUpOffer::Of(icon->Skill(), TowerLevel())));
    }
}

void PopupTowerSkill::ReqSelect(SkillIconItem& icon) {
    if (_focusSkillIcon) _focusSkillIcon->OnSelectItem(false);
    _focusSkillIcon = icon;
    icon.OnSelectItem(true);
    UpdateDescription(icon.Skill());
    UpdateConsume(icon.Skill());
}

void PopupTowerSkill::UpdateDescription(const TowerSkill& skill) {
    Fill::Sprite(Object(), "Stage/Picture", skill.GetDesignTowerSkill()->_sprite);

    const auto level = skill.GetDesignTowerSkillLevel(), next = skill.GetDesignTowerNextLevel();
    const bool isDouble = next && LevelUpOffer::Of(skill, TowerLevel()).obstacle != LevelUpOffer::Obstacle::Locked;
    SceneObject& single = Fill::Show(Object(), "SkillInfo/SkillGroup", !isDouble);
    SceneObject& both = Fill::Show(Object(), "SkillInfo/SkillGroup_Levelup", isDouble);
    if (!isDouble) return Describe(single, *level, "Label_Effect_Before", "CoolTime/CoolTime");
    Describe(both, *level, "Label_Effect_Before_Lvup", "CoolTime_Levelup/CoolTime_Lvup");
    Describe(both, *next, "Label_Effect_After_Lvup", "CoolTime_Levelup/CoolTime_After_Lvup");
}

void PopupTowerSkill::UpdateConsume(const TowerSkill& skill) {
    const int needed = skill.GetDesignTowerSkillLevel()->_needTopLevel;
    const bool isReached = TowerLevel() >= needed;
    const bool isTop = isReached && !skill.GetDesignTowerNextLevel();
    Fill::Show(Object(), "MaxLevel", isTop);
    SceneObject& info = Fill::Show(Object(), "LevelUpInfo", !isTop);
    Fill::Text(info, "NowBattleStat", LevelText("LV.{0} / LV.{1}", TowerLevel(), needed))
        .SetColor(isReached ? reached : notReached);
    Fill::Show(info, "Closed", !isReached);
    Faces::ShowAsDisabled(info.Child("LevelUp").Need<UIButton>(), !isReached);
    _levelUpView.ShowPrice(Fill::Show(info, "Resource", isReached).Child("Grid"),
                           LevelUpOffer::Of(skill, TowerLevel()));
}

void PopupTowerSkill::OnUpgradeSkill() {
    UpdateIcons();
    ReqSelect(*_focusSkillIcon);
    const TowerSkill skill = _focusSkillIcon->Skill();
    PopupManager::Instance().Show<PopupFxTowerSkillLevelup>()->InitPopup(skill._type, skill._level);
}

void PopupTowerSkill::UpdateEventBuff() {
    _levelUpView.UpdateHotTimes();
    UpdateIcons();
    ReqSelect(*_focusSkillIcon);
}

void PopupTowerSkill::Update() {
    if (_deployCollTime > 0) _deployCollTime -= Time::Delta();
}

void PopupTowerSkill::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "LevelUp") return ReqUpgrade(button);
}

void PopupTowerSkill::ReqUpgrade(UIButton& button) {
    if (_deployCollTime > 0) return;
    const TowerSkill skill = _focusSkillIcon->Skill();
    if (!_levelUpView.Check(LevelUpOffer::Of(skill, TowerLevel()), LevelUpView::towerTooLow)) return;

    _deployCollTime = FIX_DELAY;
    auto& request = WebConnector::Instance().Add<WWWLevelUpTowerSkill>();
    _levelUpView.Tell(request.GetReq());
    request.GetReq()._idx = skill._idx;
    request.GetReq()._type = skill._type;
    request.GetReq()._level = skill._level;
    request.Req(button);
}

void PopupTowerSkill::ReqDeploy(SkillIconItem& icon) {
    if (_deployCollTime > 0 || icon.IsDeployed()) return;

    _deployCollTime = FIX_DELAY;
    auto& request = WebConnector::Instance().Add<WWWDeployTowerSkill>();
    request.GetReq()._idx = icon.Skill()._idx;
    request.GetReq()._type = icon.Skill()._type;
    request.Req();
}
