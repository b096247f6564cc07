#include "client/player/GlobalFacts.h"

#include "client/gacha/GachaManager.h"
#include "client/player/Global.h"
#include "client/player/progress/MissionProgress.h"
#include "client/player/progress/StageManager.h"
#include "client/shop/ShopManager.h"

namespace {

const CUser& User() {
    return Global::Instance()._User;
}

}  // namespace

int GlobalFacts::TeamLevel() const {
    return User().TeamLevel();
}

DateTime GlobalFacts::CreateTime() const {
    return User()._createTime;
}

DateTime GlobalFacts::PrevConnectTime() const {
    return User()._prevConnectTime;
}

DateTime GlobalFacts::LastConnectTime() const {
    return User()._lastConnectTime;
}

bool GlobalFacts::IsClear(int worldId, int stage) const {
    return StageManager::Instance().IsClear(worldId, StageNumber{stage});
}

bool GlobalFacts::IsWorldClear(int worldId) const {
    return StageManager::Instance().IsClearWorld(worldId);
}

bool GlobalFacts::IsWorldActive(int worldId) const {
    return StageManager::Instance().IsActive(worldId, true);
}

int GlobalFacts::PurchaseCount(int shopId) const {
    return ShopManager::Instance().GetCount(shopId);
}

int GlobalFacts::GachaName(int gachaGroup) const {
    const auto group = GachaManager::Instance().GetGachaGroup(gachaGroup);
    return group ? group->NameId() : 0;
}

DateTime GlobalFacts::MissionEnd(int missionId) const {
    return MissionProgress::Get().MissionEnd(missionId);
}

bool GlobalFacts::IsMissionCompleted(int missionId) const {
    return MissionProgress::Get().IsMissionCompleted(missionId);
}

std::optional<PlayerFacts::Pass> GlobalFacts::FindPass(int specialMissionId) const {
    return MissionProgress::Get().FindPass(specialMissionId);
}
