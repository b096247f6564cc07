#pragma once

#include <cstdint>
#include <vector>

#include "protocol/owned/ItemMoney.h"
#include "protocol/owned/Tower.h"
#include "protocol/owned/TowerSkill.h"
#include "protocol/owned/UpgradeData.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

// The tower, its skills and the upgrades. Level-up requests contain the level before the level-up.

struct GetTowerReq : ReqParam {};

struct GetTowerAck : AckParam {
    Tower _tower;
    std::vector<TowerSkill> _towerSkillList;
    int64_t _deploySkill_idx = 0;

    MORE_FIELDS(AckParam, _tower, _towerSkillList, _deploySkill_idx)
};

struct LevelUpTowerReq : ReqParam {
    int64_t _idx = 0;
    int _type = 0;
    int _level = 0;

    MORE_FIELDS(ReqParam, _idx, _type, _level)
};

struct LevelUpTowerAck : AckParam {
    Tower _tower;
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(AckParam, _tower, _items, _itemMoneys)
};

struct LevelUpTowerSkillReq : ReqParam {
    int64_t _idx = 0;  // 0 for a skill that the player doesn't own yet
    TowerSkill::SkillType _type = {};
    int _level = 0;  // 1 for a skill that the player doesn't own yet

    MORE_FIELDS(ReqParam, _idx, _type, _level)
};

struct LevelUpTowerSkillAck : AckParam {
    TowerSkill _towerSkill;
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(AckParam, _towerSkill, _items, _itemMoneys)
};

struct DeployTowerSkillReq : ReqParam {
    int64_t _idx = 0;  // 0 for a skill that the player doesn't own yet
    TowerSkill::SkillType _type = {};

    MORE_FIELDS(ReqParam, _idx, _type)
};

struct DeployTowerSkillAck : AckParam {
    TowerSkill _towerSkill;

    MORE_FIELDS(AckParam, _towerSkill)
};

struct GetUpgradeReq : ReqParam {};

struct GetUpgradeAck : AckParam {
    std::vector<UpgradeData> _data;

    MORE_FIELDS(AckParam, _data)
};

struct UpUpgradeReq : ReqParam {
    UpgradeData _data;  // level 0 for an upgrade that the player doesn't own yet

    MORE_FIELDS(ReqParam, _data)
};

struct UpUpgradeAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<UpgradeData> _data;  // the upgrade with its new level

    MORE_FIELDS(AckParam, _items, _itemMoneys, _data)
};
