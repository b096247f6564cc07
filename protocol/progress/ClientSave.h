#pragma once

#include <string>

#include "base/Fields.h"
#include "base/time/DateTime.h"

// A small text that the server keeps for the client, one of each type: marks that follow the account and not the
// device.
struct ClientSave {
    enum eType {
        None = 0,
        ChangeName = 1,
        Intro = 2,
        NoAutoAds = 3,
        NoAds = 4,
        ContentReset = 5,             // its time: when old event items were last looked for
        StageRandomRewardDouble = 6,  // kinds of random rewards that are doubled, with commas
        Is7dMissionComplete = 7,      // its time: when the seven-day missions began
        AdsWorldCount = 500,
        AdsWorldUpdateTime = 501,
        AdsCoolTimeShopId = 502,          // with commas
        AdsCoolTimeLastUpdateTime = 503,  // a time for each of them
        UserLastConnectTime = 504,
        Tutorial = 10000,  // plus the number of the tutorial
        Tutorial_Max = 11000,
        AdsRewardTime_Start = 20000,  // plus the type of the reward
        AdsRewardTime_End = 20100,
        Max = 20101
    };

    int _userId = 0;
    int _type = None;
    std::string _value = {};
    DateTime _updateTime = {};
    std::string _prevValue = {};
    DateTime _prevUpdateTime = {};

    FIELDS(_userId, _type, _value, _updateTime, _prevValue, _prevUpdateTime)
};
