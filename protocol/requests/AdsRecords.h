#pragma once

#include <string>
#include <vector>

#include "protocol/owned/Item.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/progress/AdsData.h"
#include "protocol/progress/AdsRewardTimeData.h"
#include "protocol/progress/Stage.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"
#include "tables/reading/ItemReward.h"

// Rewards for watching an advertisement, for having been away, and for being connected.

struct GetPlayAdsReq : ReqParam {};

struct GetPlayAdsAck : AckParam {
    std::vector<AdsRewardTimeData> _adsRewardTimeDataList;
    std::vector<AdsData> _adsList;

    MORE_FIELDS(AckParam, _adsRewardTimeDataList, _adsList)
};

struct PlayAdsRewardTimeReq : ReqParam {
    using AdsRewardType = ::AdsRewardType;
    static constexpr int default_cooltime = 30;

    AdsRewardType _adsRewardType = AdsRewardType::none;
    int _useItemId = 0;       // for battleItem only
    DateTime _popupOpenTime;  // for loginBonus only: time for which the displayed gold was calculated

    MORE_FIELDS(ReqParam, _adsRewardType, _useItemId, _popupOpenTime)
};

// The common part of the two responses that grant a reward.
struct TimedRewardAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<ItemReward> _rewardList;
    AdsRewardTimeData _adsRewardTimeData;

    MORE_FIELDS(AckParam, _items, _itemMoneys, _rewardList, _adsRewardTimeData)
};

struct PlayAdsRewardTimeAck : TimedRewardAck {
    Stage _stage;  // for relicGradeUp only: the stage with its new grade

    MORE_FIELDS(TimedRewardAck, _stage)
};

struct LoginRewardReq : ReqParam {
    DateTime _popupOpenTime;

    MORE_FIELDS(ReqParam, _popupOpenTime)
};
struct LoginRewardAck : TimedRewardAck {};

struct ReadyAdsRewardTimeReq : ReqParam {
    AdsRewardType _adsRewardType = AdsRewardType::none;

    MORE_FIELDS(ReqParam, _adsRewardType)
};

struct ReadyAdsRewardTimeAck : AckParam {
    AdsRewardTimeData _adsRewardTimeData;

    MORE_FIELDS(AckParam, _adsRewardTimeData)
};

// The revenue of one advertisement, as reported by its network.
struct RevenueAds {
    enum Type : int { AdMob, IronSource, ADx, Max };

    Type _type = AdMob;
    double _revenue = 0;
    std::string _revenueCode;
    std::string _placement;
    std::string _adNetwork;
    std::string _adUnit;

    FIELDS(_type, _revenue, _revenueCode, _placement, _adNetwork, _adUnit)
};

struct RevenueAdsReq : ReqParam {
    RevenueAds _data;

    MORE_FIELDS(ReqParam, _data)
};
struct RevenueAdsAck : AckParam {};

struct GetConnectRewardReq : ReqParam {};

struct GetConnectRewardAck : AckParam {
    bool _isReward = false;  // a reward was sent to the mailbox

    MORE_FIELDS(AckParam, _isReward)
};
