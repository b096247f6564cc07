#include "client/tower/PopupTowerLevelUp.h"

#include "base/text/TextFormat.h"
#include "client/battle/view/TowerImage.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/OpenContent.h"
#include "client/menu/notices/Tutorial.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/tower/PopupFxTowerLevelup.h"
#include "client/tower/PopupTowerSkill.h"
#include "client/tower/TowerRequests.h"
#include "client/tower/TowerSkillCard.h"
#include "engine/widgets/UILabel.h"

namespace {

const TowerManager& Towers() {
    return Global::Instance()._towerManager;
}

LevelUpOffer NextLevelUp() {
    return LevelUpOffer::Of(Towers()._tower, PlayerFacts::Get().TeamLevel());
}

constexpr Vec2 besideNext{110, 1}, atEndOfRow{284, 1};
constexpr std::array statNames = {"HP", "Def", "Spd", "Storage"};

std::array<std::string, statNames.size()> StatsOf(const DesignTowerData& row) {
    return {FormatText("{0:N0}", row._hp), FormatText("{0:N0}", row._defence), FormatText("{0:F2}", row._stoneGetValue),
            FormatText("{0:F2}", row._stoneMaxValue)};
}

}  // namespace

void PopupTowerLevelUp::InitPopup() {
    _levelUpView.UpdateHotTimes();
    MissionProgressManager::Instance().CheckTowerMission();
    UpdateStatus();
    Tutorial::AddTutorialTemplate(Tutorial::First_Tower);
    OpenContent::SaveButtonFx(OpenContentType::openMenu_Tower);
}

void PopupTowerLevelUp::UpdateStatus() {
    const Tower& tower = Towers()._tower;
    const DesignTowerData& row = *tower.GetDesignTower();
    Object().Child("TowerImagePosition").GetOrAdd<TowerImage>().Init(row);
    TowerSkillCard::Show(Object().Child("TowerSkill/SkillCardPosition"), Towers().GetDeployTowerSkill());

    SceneObject& info = Object().Child("LevelUpInfo");
    Fill::Text(info, "Level/NowLevel", std::to_string(tower._level));
    const auto next = tower.GetDesignTowerNextLevel();
    for (size_t i = 0; auto& stat : StatsOf(row))
        Fill::Text(info, fmt::format("Stat/{}/NowBattleStat", statNames[i++]), stat)
            .Object()
            .SetPosition(next ? besideNext : atEndOfRow);
    for (auto part : {"Stat_After", "Resource", "LevelUp"}) Fill::Show(info, part, bool(next));
    Fill::Show(Object(), "MaxLevel", !next);
    if (next) ShowNextLevel(*next);
}

void PopupTowerLevelUp::ShowNextLevel(const DesignTowerData& next) {
    SceneObject& info = Object().Child("LevelUpInfo");
    for (int number = 1; auto& stat : StatsOf(next))
        Fill::Text(info, fmt::format("Stat_After/AfterBattleStat{}", number++), stat);

    SceneObject& resource = info.Child("Resource");
    const LevelUpOffer levelUp = NextLevelUp();
    _levelUpView.ShowPrice(resource.Child("Grid"), levelUp);

    const bool isTooLow = levelUp.obstacle == LevelUpOffer::Obstacle::TeamLevel;
    Fill::Show(resource, "Label_Lv", !isTooLow);
    Fill::Show(resource, "Label_LvLimit", isTooLow);
    Fill::Text(resource, isTooLow ? "Label_LvLimit" : "Label_Lv",
               LevelText("lv. {0} / lv. {1}", PlayerFacts::Get().TeamLevel(),
                         Towers()._tower.GetDesignTower()->_needTeamLevel));
}

void PopupTowerLevelUp::OnUpgrade() {
    PopupManager::Instance().Show<PopupFxTowerLevelup>()->InitPopup(Towers()._tower.GetDesignTower()->_id);
    UpdateStatus();
}

void PopupTowerLevelUp::UpdateEventBuff() {
    _levelUpView.UpdateHotTimes();
    UpdateStatus();
}

void PopupTowerLevelUp::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "LevelUp") return LevelUp(button);
    if (button.Name() == "SkillManage") return PopupManager::Instance().Show<PopupTowerSkill>()->InitPopup();
}

void PopupTowerLevelUp::LevelUp(UIButton& button) {
    if (!_levelUpView.Check(NextLevelUp(), LevelUpView::teamTooLow)) return;

    const Tower& tower = Towers()._tower;
    auto& request = WebConnector::Instance().Add<WWWLevelUpTower>();
    _levelUpView.Tell(request.GetReq());
    request.GetReq()._idx = tower._idx;
    request.GetReq()._type = tower._type;
    request.GetReq()._level = tower._level;
    request.Req(button);
}
