#pragma once

#include <cstdint>
#include <optional>

#include "base/time/DateTime.h"

// What the rows of the tables ask about the player. The client answers for its own player, the server for the one whose
// request it has at hand.
class PlayerFacts {
public:
    // The pass of a special mission.
    struct Pass {
        bool isPremium = false;
        DateTime endDate = DateTime::UnixEpoch;  // the player's own; 1970 stands for none
        int64_t lastValue = 0;                   // how far the player has counted
    };

    virtual ~PlayerFacts() = default;

    virtual int TeamLevel() const = 0;
    virtual DateTime CreateTime() const = 0;
    virtual DateTime PrevConnectTime() const = 0;
    virtual DateTime LastConnectTime() const = 0;

    virtual bool IsClear(int worldId, int stage) const = 0;  // by the stage's number in its world
    virtual bool IsWorldClear(int worldId) const = 0;        // all stages of it
    virtual bool IsWorldActive(int worldId) const = 0;       // opened by the player, and open at this time

    virtual int PurchaseCount(int shopId) const = 0;  // within the product's present day, week or month

    virtual DateTime MissionEnd(int missionId) const = 0;  // the player's own; 1970 stands for none
    virtual bool IsMissionCompleted(int missionId) const = 0;
    virtual std::optional<Pass> FindPass(int specialMissionId) const = 0;

    virtual int GachaName(int gachaGroup) const = 0;  // a text id; 0 for a draw that is not offered

    // Who answers from now on. Asking while no one does throws.
    static void Install(const PlayerFacts* facts);
    static const PlayerFacts& Get();
};
