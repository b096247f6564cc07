#pragma once

#include <cstdint>
#include <optional>

#include "base/time/DateTime.h"

// Facts about the player that table rows depend on. The client provides them for its own player, the server for the
// player whose request it is handling.
class PlayerFacts {
public:
    // The player's pass for a special mission.
    struct Pass {
        bool isPremium = false;
        DateTime endDate = DateTime::UnixEpoch;  // the player's own end date; 1970 if none
        int64_t lastValue = 0;                   // the progress counted so far
    };

    virtual ~PlayerFacts() = default;

    virtual int TeamLevel() const = 0;
    virtual DateTime CreateTime() const = 0;
    virtual DateTime PrevConnectTime() const = 0;
    virtual DateTime LastConnectTime() const = 0;

    virtual bool IsClear(int worldId, int stage) const = 0;  // `stage` is the stage's number within its world
    virtual bool IsWorldClear(int worldId) const = 0;        // whether all its stages are cleared
    virtual bool IsWorldActive(int worldId) const = 0;  // whether the player has unlocked the world and it is open now

    virtual int PurchaseCount(int shopId) const = 0;  // purchases that count towards the product's limit now

    virtual DateTime MissionEnd(int missionId) const = 0;  // the player's own end date; 1970 if none
    virtual bool IsMissionCompleted(int missionId) const = 0;
    virtual std::optional<Pass> FindPass(int specialMissionId) const = 0;

    virtual int GachaName(int gachaGroup) const = 0;  // a text id; 0 if the gacha is unknown

    // Sets the object that provides the facts from now on. Get throws while there is none.
    static void Install(const PlayerFacts* facts);
    static const PlayerFacts& Get();
};
