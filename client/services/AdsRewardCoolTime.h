#pragma once

#include "base/time/DateTime.h"
#include "protocol/progress/AdsRewardTimeData.h"

// When the last advertisement of a kind, or for a product, was rewarded. The times are client saves, so that a wait
// follows the account from device to device. A wait still runs at the very moment of its end.
class AdsRewardCoolTime {
public:
    static void Save(AdsRewardType rewardType);  // from now
    static bool Load(AdsRewardType rewardType, DateTime& time);
    static bool AdsReaminTime(AdsRewardType rewardType, int minutes);
    static bool AdsReaminTime(AdsRewardType rewardType, int minutes, TimeSpan& remaining);

    static void SaveShop(int shopId);
    static bool LoadShop(int shopId, DateTime& time);
    static bool AdsReaminTimeShop(int shopId, int minutes);
    static bool AdsReaminTimeShop(int shopId, int minutes, TimeSpan& remaining);

    static void DeleteAdsRewardTime(AdsRewardType rewardType);  // what older versions kept on the device
};
