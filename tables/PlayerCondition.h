#pragma once

#include "base/time/DateTime.h"

// Defines which players a mission, pass or offer is for. Their rows derive from this struct.
struct PlayerCondition {
    // None and All both mean everyone.
    enum class ConditionType { None, All, NewUser, ReturnUser, Stage, Level, Guide, EnterWorld, Limit };

    ConditionType _conditionType{};
    int _conditionValue = 0;

    // Returns whether the row is for new or for returning players only. The server starts such missions and passes at
    // login.
    bool IsForNewOrReturningUser() const {
        return _conditionType == ConditionType::NewUser || _conditionType == ConditionType::ReturnUser;
    }
    // Checks a condition for new or returning players: a new player's account is at most _conditionValue days old, a
    // returning player was away for at least that many days. Other conditions always pass.
    bool IsForUser(DateTime curTime) const;
    // Checks whether the player has reached the required stage, level or world. Other conditions always pass.
    bool CheckCondition() const;
    // Returns whether entering a world fulfils the condition. Conditions other than EnterWorld always pass.
    bool CheckWorld(int enteredWorldId) const;
};
