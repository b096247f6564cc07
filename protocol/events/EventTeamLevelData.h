#pragma once

#include <vector>

#include "protocol/events/EventHead.h"

struct EventTeamLevelUserData : EventUserData {
    struct Reward {
        bool _result = false;  // the reward was taken

        FIELDS(_result)
    };

    DateTime _startTime, _progressTime;
    int _startLevel = 0;
    std::vector<Reward> _rewardList;  // in the order of EventTeamLevelData::_rewardList

    MORE_FIELDS(EventUserData, _startTime, _progressTime, _startLevel, _rewardList)

    bool IsTaken(size_t place) const { return place < _rewardList.size() && _rewardList[place]._result; }
};

// A race with rewards for reaching team levels.
struct EventTeamLevelData : EventListData {
    struct rewardData {
        int _rewardLevel = 0;
        int _rewardType = 0;
        int _rewardValue = 0;
        int _mailId = 0;

        FIELDS(_rewardLevel, _rewardType, _rewardValue, _mailId)
    };

    DateTime _startTime, _endTime, _joinEndTime;
    int _levelMin = 0, _levelMax = 0;  // range of team levels that can join
    std::vector<rewardData> _rewardList;

    MORE_FIELDS(EventListData, _startTime, _endTime, _joinEndTime, _levelMin, _levelMax, _rewardList)

    bool IsClaimable(size_t place, const EventTeamLevelUserData& userData, int teamLevel) const;
    // Returns whether any reward can be claimed.
    bool IsRewardState(const EventTeamLevelUserData& userData, int teamLevel) const;
    bool IsClear(const EventTeamLevelUserData& userData) const;  // whether all rewards were taken
};
