#include "client/tower/TowerRequests.h"

#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/tower/PopupTowerLevelUp.h"
#include "client/tower/PopupTowerSkill.h"
#include "client/tower/PopupUpgrade.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/common/DesignCriteria.h"

template class RequestOf<WWWGetTower, GetTowerReq, GetTowerAck>;
template class RequestOf<WWWLevelUpTower, LevelUpTowerReq, LevelUpTowerAck>;
template class RequestOf<WWWLevelUpTowerSkill, LevelUpTowerSkillReq, LevelUpTowerSkillAck>;
template class RequestOf<WWWDeployTowerSkill, DeployTowerSkillReq, DeployTowerSkillAck>;
template class RequestOf<WWWGetUpgrade, GetUpgradeReq, GetUpgradeAck>;
template class RequestOf<WWWUpUpgrade, UpUpgradeReq, UpUpgradeAck>;

// Ack also runs for a response that only carries a message. Such a response has no record, and no level has changed.

namespace {

void CountUpgrade(const UpgradeData& upgrade) {
    using enum DesignCriteriaData::TYPE;
    auto& missions = MissionProgressManager::Instance();
    missions.AddMissionProgress(Upgrade_LevelUp_Count, 1);
    missions.AddFixMissionProgress(Upgrade_Lv, upgrade._level);
    missions.CheckUpUpgradeMissionList();
    const auto type = static_cast<int>(TableManager::Get<DesignUpgrade>().GetData(upgrade._designId)->_type);
    for (auto criteria : {Upgrade_Lv_Type_1, Upgrade_Lv_Type_2, Upgrade_Lv_Type_3})
        missions.AddMissionProgress(criteria, 1, type);
}

}  // namespace

void WWWGetTower::Ack() {
    auto& manager = Global::Instance()._towerManager;
    manager._tower = GetAck()._tower;
    manager._towerSkillList = GetAck()._towerSkillList;
    manager.SetDeployTowerSkill(GetAck()._deploySkill_idx);
}

void WWWLevelUpTower::Ack() {
    AddToInventory(GetAck()._items, GetAck()._itemMoneys);
    const Tower& tower = GetAck()._tower;
    if (tower._level <= 0) return;

    Global::Instance()._towerManager._tower = tower;
    MissionProgressManager::Instance().CheckTowerMission();
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupTowerLevelUp>()) popup->OnUpgrade();
}

void WWWLevelUpTowerSkill::Ack() {
    AddToInventory(GetAck()._items, GetAck()._itemMoneys);
    if (GetAck()._towerSkill._level <= 0) return;

    Global::Instance()._towerManager.UpdateTowerSkill(GetAck()._towerSkill);
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupTowerSkill>()) popup->OnUpgradeSkill();
}

void WWWDeployTowerSkill::Ack() {
    if (GetAck()._towerSkill._level <= 0) return;

    auto& manager = Global::Instance()._towerManager;
    manager.UpdateTowerSkill(GetAck()._towerSkill);
    manager.SetDeployTowerSkill(GetAck()._towerSkill._idx);
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupTowerSkill>()) popup->OnDeploySkill();
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupTowerLevelUp>()) popup->UpdateStatus();
}

void WWWGetUpgrade::Ack() {
    auto& global = Global::Instance();
    for (auto& upgrade : GetAck()._data) global._upgrades[upgrade._designId] = upgrade;
    global.UpdateUpgradeContentsFunction();
}

void WWWUpUpgrade::Ack() {
    AddToInventory(GetAck()._items, GetAck()._itemMoneys);
    if (GetAck()._data.empty()) return;

    const UpgradeData& upgrade = GetAck()._data.front();
    Global::Instance()._upgrades[upgrade._designId] = upgrade;
    Global::Instance().UpdateUpgradeContentsFunction();
    CountUpgrade(upgrade);
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupUpgrade>()) popup->OnUpgrade();
}
