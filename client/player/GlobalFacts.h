#pragma once

#include "tables/PlayerFacts.h"

// Tells the tables about the player who is logged in.
class GlobalFacts : public PlayerFacts {
public:
    int TeamLevel() const override;
    DateTime CreateTime() const override;
    DateTime PrevConnectTime() const override;
    DateTime LastConnectTime() const override;
    bool IsClear(int worldId, int stage) const override;
    bool IsWorldClear(int worldId) const override;
    bool IsWorldActive(int worldId) const override;
    int PurchaseCount(int shopId) const override;
    int GachaName(int gachaGroup) const override;
    DateTime MissionEnd(int missionId) const override;
    bool IsMissionCompleted(int missionId) const override;
    std::optional<Pass> FindPass(int specialMissionId) const override;
};
