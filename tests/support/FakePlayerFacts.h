#pragma once

#include <map>
#include <set>
#include <utility>

#include "tables/PlayerFacts.h"

// Player facts that the test sets. They are in use for as long as the object exists.
struct FakePlayerFacts : PlayerFacts {
    int teamLevel = 1;
    DateTime createTime, prevConnectTime, lastConnectTime;
    std::set<std::pair<int, int>> clearStages;  // world and stage number
    std::set<int> clearWorlds, activeWorlds, completedMissions;
    std::map<int, int> purchaseCounts, gachaNames;
    std::map<int, DateTime> missionEnds;
    std::map<int, Pass> passes;

    FakePlayerFacts() { Install(this); }
    ~FakePlayerFacts() override { Install(nullptr); }
    FakePlayerFacts(const FakePlayerFacts&) = delete;
    FakePlayerFacts& operator=(const FakePlayerFacts&) = delete;

    int TeamLevel() const override { return teamLevel; }
    DateTime CreateTime() const override { return createTime; }
    DateTime PrevConnectTime() const override { return prevConnectTime; }
    DateTime LastConnectTime() const override { return lastConnectTime; }
    bool IsClear(int worldId, int stage) const override { return clearStages.contains({worldId, stage}); }
    bool IsWorldClear(int worldId) const override { return clearWorlds.contains(worldId); }
    bool IsWorldActive(int worldId) const override { return activeWorlds.contains(worldId); }
    int PurchaseCount(int shopId) const override { return Entry(purchaseCounts, shopId).value_or(0); }
    DateTime MissionEnd(int id) const override { return Entry(missionEnds, id).value_or(DateTime::UnixEpoch); }
    bool IsMissionCompleted(int missionId) const override { return completedMissions.contains(missionId); }
    std::optional<Pass> FindPass(int specialMissionId) const override { return Entry(passes, specialMissionId); }
    int GachaName(int gachaGroup) const override { return Entry(gachaNames, gachaGroup).value_or(0); }

private:
    template <class T>
    static std::optional<T> Entry(const std::map<int, T>& entries, int id) {
        auto found = entries.find(id);
        return found == entries.end() ? std::nullopt : std::optional(found->second);
    }
};
