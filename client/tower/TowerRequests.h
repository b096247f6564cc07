#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/TowerRecords.h"

// Requests for the tower, its skills and the upgrades.

class WWWGetTower : public RequestOf<WWWGetTower, GetTowerReq, GetTowerAck> {
protected:
    void Ack() override;
};

class WWWLevelUpTower : public RequestOf<WWWLevelUpTower, LevelUpTowerReq, LevelUpTowerAck> {
protected:
    void Ack() override;
};

class WWWLevelUpTowerSkill : public RequestOf<WWWLevelUpTowerSkill, LevelUpTowerSkillReq, LevelUpTowerSkillAck> {
protected:
    void Ack() override;
};

class WWWDeployTowerSkill : public RequestOf<WWWDeployTowerSkill, DeployTowerSkillReq, DeployTowerSkillAck> {
protected:
    void Ack() override;
};

class WWWGetUpgrade : public RequestOf<WWWGetUpgrade, GetUpgradeReq, GetUpgradeAck> {
protected:
    void Ack() override;
};

class WWWUpUpgrade : public RequestOf<WWWUpUpgrade, UpUpgradeReq, UpUpgradeAck> {
protected:
    void Ack() override;
};
