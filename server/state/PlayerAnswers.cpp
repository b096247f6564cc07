// The part of Player that implements PlayerFacts, from which the design tables get their facts about the player.

#include "protocol/progress/ShopRecord.h"
#include "rules/StageProgress.h"
#include "server/state/Missions.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/server/DesignGachaGroup.h"

int Player::TeamLevel() const {
    return User().TeamLevel();
}

DateTime Player::CreateTime() const {
    return User()._createTime;
}

DateTime Player::PrevConnectTime() const {
    return User()._prevConnectTime;
}

DateTime Player::LastConnectTime() const {
    return User()._lastConnectTime;
}

bool Player::IsClear(int worldId, int stage) const {
    auto row = TableManager::Get<DesignStage>().GetStage(worldId, stage);
    return row && Has<Stage>(row->_id);
}

bool Player::IsWorldClear(int worldId) const {
    auto& rows = TableManager::Get<DesignStage>().GetDataFromWorld(worldId);
    return !rows.empty() && std::ranges::all_of(rows, [this](auto& entry) { return Has<Stage>(entry.second->_id); });
}

bool Player::IsWorldActive(int worldId) const {
    return Stages().IsActive(worldId, true);
}

std::optional<DateTime> Player::WorldRegistration(int worldId) const {
    auto registration = Find<Registration>(Missions::KeyOf(Registration{Registration::worldOpen, worldId}));
    return registration ? std::optional(std::min(registration->_registrationTime, _visit.now)) : std::nullopt;
}

int Player::PurchaseCount(int shopId) const {
    const auto record = Find<ShopRecord>(shopId);
    return record ? record->Count(_visit.now) : 0;
}

DateTime Player::MissionEnd(int missionId) const {
    return Find<MissionData>(missionId).value_or(MissionData())._endDate;
}

bool Player::IsMissionCompleted(int missionId) const {
    auto& rows = TableManager::Get<DesignMissionList>().GetMissionListWithMissionId(missionId);
    return !rows.empty() && std::ranges::all_of(rows, [this](auto row) {
        auto task = Find<MissionProgressData>(row->_id);
        return task && task->_isReward;
    });
}

std::optional<PlayerFacts::Pass> Player::FindPass(int specialMissionId) const {
    auto pass = Find<SpecialMissionGroupData>(specialMissionId);
    return pass ? std::optional(pass->AsFact()) : std::nullopt;
}

int Player::GachaName(int gachaGroup) const {
    const auto row = TableManager::Get<DesignGachaGroup>().GetData(gachaGroup);
    return row ? row->NameId() : 0;
}
