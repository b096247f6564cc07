#pragma once

#include <string>

#include "base/Fields.h"
#include "base/time/DateTime.h"

// A small text that the server stores for the client, one for each type. Used for flags that belong to the account
// instead of the device.
struct ClientSave {
    enum eType {
        None = 0,
        ChangeName = 1,
        Intro = 2,
        NoAutoAds = 3,
        NoAds = 4,
        ContentReset = 5,             // _updateTime is when event items were last removed, or first checked
        StageRandomRewardDouble = 6,  // comma-separated types of random rewards that are doubled
        Is7dMissionComplete = 7,      // _updateTime is when the seven-day missions started
        AdsWorldCount = 500,
        AdsWorldUpdateTime = 501,
        AdsCoolTimeShopId = 502,          // comma-separated product ids
        AdsCoolTimeLastUpdateTime = 503,  // one time for each id in AdsCoolTimeShopId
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
