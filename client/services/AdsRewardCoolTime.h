#pragma once

#include "base/time/DateTime.h"
#include "protocol/progress/AdsRewardTimeData.h"

// Remembers when the last advertisement was rewarded, for each reward type and each shop product. The times are client
// saves, so that a cooldown follows the account from device to device. At the exact moment of its end, a cooldown is
// still running.
class AdsRewardCoolTime {
public:
    static void Save(AdsRewardType rewardType);  // starts the cooldown now
    static bool Load(AdsRewardType rewardType, DateTime& time);
    static bool AdsReaminTime(AdsRewardType rewardType, int minutes);
    static bool AdsReaminTime(AdsRewardType rewardType, int minutes, TimeSpan& remaining);

    static void SaveShop(int shopId);
    static bool LoadShop(int shopId, DateTime& time);
    static bool AdsReaminTimeShop(int shopId, int minutes);
    static bool AdsReaminTimeShop(int shopId, int minutes, TimeSpan& remaining);

    static void DeleteAdsRewardTime(AdsRewardType rewardType);  // deletes what older versions stored on the device
};
