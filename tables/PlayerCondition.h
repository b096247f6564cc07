#pragma once

#include "base/time/DateTime.h"

// Which players a mission, a pass or an offer is for. Its row derives from this.
struct PlayerCondition {
    // 0 and 1 are for everyone.
    enum class ConditionType { None, All, NewUser, ReturnUser, Stage, Level, Guide, EnterWorld, Limit };

    ConditionType _conditionType{};
    int _conditionValue = 0;

    // For new or for returning players: only the server can tell who is one, and starts the mission or pass.
    bool IsForKindOfUser() const {
        return _conditionType == ConditionType::NewUser || _conditionType == ConditionType::ReturnUser;
    }
    // New players by the days since their account was created, returning ones by the days that they were away. Everyone
    // else fits.
    bool IsForUser(DateTime curTime) const;
    // What the player has reached by now: a stage, a level or a world.
    bool CheckCondition() const;
    // Whether entering that world fulfils the condition. One without a world is always fulfilled.
    bool CheckWorld(int enteredWorldId) const;
};
