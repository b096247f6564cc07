#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/PlayerFacts.h"

// The player's progress in one pass.
struct SpecialMissionGroupData {
    static constexpr DateTime MinDate = DateTime::UnixEpoch;  // means that the player has no end date of their own

    int _specialMissionId = 0;
    int64_t _lastValue = 0;
    bool _isPremium = false;
    DateTime _lastUpdateDate = {};
    DateTime _endDate = MinDate;

    FIELDS(_specialMissionId, _lastValue, _isPremium, _lastUpdateDate, _endDate)

    PlayerFacts::Pass AsFact() const { return {_isPremium, _endDate, _lastValue}; }
};

// A reward that the player has taken from a pass, for one step of the normal or the premium track.
struct SpecialMissionRewardData {
    int _specialMissionId = 0;
    int _criteriaValue = 0;
    bool _isPremium = false;
    int _rewardId = 0;
    DateTime _rewardTime = {};

    FIELDS(_specialMissionId, _criteriaValue, _isPremium, _rewardId, _rewardTime)
};

// The total count of a pass, as the game reports it to the server.
struct SpecialMissionData {
    int _missionId = 0;
    int64_t _curCount = 0;

    FIELDS(_missionId, _curCount)
};
