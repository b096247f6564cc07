#include "protocol/requests/TowerRecords.h"
#include "rules/LevelUpOffer.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/HotTimes.h"
#include "server/state/StoredRecords.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignUpgrade.h"

namespace {

void PayFor(Visit& visit, const ReqParam& request, const LevelUpOffer& levelUp) {
    Require(levelUp.obstacle == LevelUpOffer::Obstacle::None);
    visit.player.Pay(levelUp.Price(HotTimes::Of(request, visit.now)));
}

Tower TowerOf(const Player& player) {
    return *Require(player.Find<Tower>());
}

TowerSkill SkillOf(const Player& player, TowerSkill::SkillType type) {
    const auto skill = player.Find<TowerSkill>(static_cast<int>(type)).value_or(TowerSkill::EmptyBuild(type));
    RequireValid(skill.GetDesignTowerSkill());
    return skill;
}

// Stores a skill, which the player owns from its first upgrade or deployment on.
TowerSkill Keep(Player& player, TowerSkill skill) {
    if (skill._idx == 0) skill._idx = player.NextIdx();
    player.Put(static_cast<int>(skill._type), skill);
    return skill;
}

void GetTower(Visit& visit, const GetTowerReq&, GetTowerAck& answer) {
    answer._tower = TowerOf(visit.player);
    answer._towerSkillList = visit.player.All<TowerSkill>();
    answer._deploySkill_idx = visit.player.Find<DeployedTowerSkill>().value_or(DeployedTowerSkill())._idx;
}

void LevelUpTower(Visit& visit, const LevelUpTowerReq& request, LevelUpTowerAck& answer) {
    Player& player = visit.player;
    Tower tower = TowerOf(player);
    Require(request._level == tower._level);
    PayFor(visit, request, LevelUpOffer::Of(tower, player.TeamLevel()));

    ++tower._level;
    player.Put(0, tower);
    answer._tower = tower;
    player.TakeChanges(answer);
}

void LevelUpTowerSkill(Visit& visit, const LevelUpTowerSkillReq& request, LevelUpTowerSkillAck& answer) {
    Player& player = visit.player;
    TowerSkill skill = SkillOf(player, request._type);
    Require(request._level == skill._level);
    PayFor(visit, request, LevelUpOffer::Of(skill, TowerOf(player)._level));

    ++skill._level;
    answer._towerSkill = Keep(player, skill);
    player.TakeChanges(answer);
}

void DeployTowerSkill(Visit& visit, const DeployTowerSkillReq& request, DeployTowerSkillAck& answer) {
    Player& player = visit.player;
    const TowerSkill skill = SkillOf(player, request._type);
    Require(LevelUpOffer::Of(skill, TowerOf(player)._level).obstacle != LevelUpOffer::Obstacle::Locked);
    answer._towerSkill = Keep(player, skill);
    player.Put(0, DeployedTowerSkill{answer._towerSkill._idx});
}

void GetUpgrade(Visit& visit, const GetUpgradeReq&, GetUpgradeAck& answer) {
    answer._data = visit.player.All<UpgradeData>();
}

void UpUpgrade(Visit& visit, const UpUpgradeReq& request, UpUpgradeAck& answer) {
    Player& player = visit.player;
    const auto row = RequireValid(TableManager::Get<DesignUpgrade>().GetData(request._data._designId));
    auto upgrade = player.Find<UpgradeData>(row->_id).value_or(UpgradeData{._designId = row->_id});
    Require(request._data._level == upgrade._level);
    PayFor(visit, request, LevelUpOffer::Of(*row, upgrade._level, player.TeamLevel()));

    if (upgrade._idx == 0) upgrade._idx = player.NextIdx();
    ++upgrade._level;
    player.Put(row->_id, upgrade);
    answer._data = {upgrade};
    player.TakeChanges(answer);
}

}  // namespace

void AddTowerRequests(GameServer& server) {
    server.Add(GetTower);
    server.Add(LevelUpTower);
    server.Add(LevelUpTowerSkill);
    server.Add(DeployTowerSkill);
    server.Add(GetUpgrade);
    server.Add(UpUpgrade);
}
