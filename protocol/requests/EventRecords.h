#pragma once

#include "protocol/events/EventAccessData.h"
#include "protocol/events/EventBannerData.h"
#include "protocol/events/EventLoginData.h"
#include "protocol/events/EventRandomBoxData.h"
#include "protocol/events/EventTeamLevelData.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/progress/GoldEventHistory.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

struct GetEventListReq : ReqParam {};

struct GetEventListAck : AckParam {
    struct ConvertJsonData {
        std::vector<EventHead> _listEventBanner;
        std::vector<EventBannerData> _listEventBannerData;
        std::vector<EventHead> _listEventLogin;
        std::vector<EventLoginData> _listEventLoginData;
        std::vector<EventLoginUserData> _listEventLoginUserData;
        std::vector<EventHead> _listEventTeamLevel;
        std::vector<EventTeamLevelData> _listEventTeamLevelData;
        std::vector<EventTeamLevelUserData> _listEventTeameLevelUpUserData;
        std::vector<EventHead> _listEventAccess;
        std::vector<EventAccessData> _listEventAccessData;
        std::vector<EventAccessUserData> _listEventAccessUserData;
        std::vector<EventHead> _listEventRandomBox;
        std::vector<EventRandomBoxData> _listEventRandomBoxData;
        std::vector<EventRandomBoxUserData> _listEventRandomBoxUserData;

        FIELDS(_listEventBanner, _listEventBannerData, _listEventLogin, _listEventLoginData, _listEventLoginUserData,
               _listEventTeamLevel, _listEventTeamLevelData, _listEventTeameLevelUpUserData, _listEventAccess,
               _listEventAccessData, _listEventAccessUserData, _listEventRandomBox, _listEventRandomBoxData,
               _listEventRandomBoxUserData)
    };

    std::string _strList;  // JSON: a ConvertJsonData

    MORE_FIELDS(AckParam, _strList)
};

// Requests that claim the reward of an event. In each of them, Kind is the type of event, and Claimed() returns which
// reward is claimed.

struct EventRewardReq : ReqParam {
    int _eventIdx = 0;

    MORE_FIELDS(ReqParam, _eventIdx)
};

struct EventRewardAck : AckParam {
    std::vector<ItemReward> _rewardList;  // sent to the mailbox
    std::string _strEventUserData;        // JSON: the player's new record in that event

    MORE_FIELDS(AckParam, _rewardList, _strEventUserData)
};

struct EventAccessRewardReq : EventRewardReq {
    static constexpr auto Kind = EventHead::eventType::access;

    int _id = 0;  // _idx of the EventAccessData
    DateTime _requestTime;

    MORE_FIELDS(EventRewardReq, _id, _requestTime)

    int Claimed() const { return _id; }
};

struct EventAccessKeepRewardReq : EventAccessRewardReq {
    static constexpr auto Kind = EventHead::eventType::accessKeep;
};

struct EventAccessKeep2RewardReq : EventAccessRewardReq {
    static constexpr auto Kind = EventHead::eventType::accessKeep2;
};

struct EventLoginRewardReq : EventRewardReq {
    static constexpr auto Kind = EventHead::eventType::login;

    int _day = 0;

    MORE_FIELDS(EventRewardReq, _day)

    int Claimed() const { return _day; }
};

struct EventLoginRepeatRewardReq : EventLoginRewardReq {
    static constexpr auto Kind = EventHead::eventType::loginRepeat;
};

struct EventTeamLevelRewardReq : EventRewardReq {
    static constexpr auto Kind = EventHead::eventType::teamLevel;

    int _rewardLevel = 0;

    MORE_FIELDS(EventRewardReq, _rewardLevel)

    int Claimed() const { return _rewardLevel; }
};

struct EventRandomBoxRewardReq : EventRewardReq {
    static constexpr auto Kind = EventHead::eventType::randomBox;

    int _boxId = 0;
    int _buyTypeIdx = 0;  // index of the chosen price

    MORE_FIELDS(EventRewardReq, _boxId, _buyTypeIdx)

    int Claimed() const { return _boxId; }
};

struct EventRandomBoxRewardAck : EventRewardAck {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(EventRewardAck, _items, _itemMoneys)
};

struct GetGoldEventHistoryReq : ReqParam {};

struct GetGoldEventHistoryAck : AckParam {
    std::vector<GoldEventHistory> _list;

    MORE_FIELDS(AckParam, _list)
};

struct GetGoldEventRewardReq : ReqParam {
    int _designGoldEventId = 0;
    int _cycle = 0;  // number of claims so far today
    int _reqDayOfYear = 0;

    MORE_FIELDS(ReqParam, _designGoldEventId, _cycle, _reqDayOfYear)
};

struct GetGoldEventRewardAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<ItemReward> _rewardList;
    GoldEventHistory _data;
    int _resultGold = 0;
    int _resultMultiplier = 0;  // in percent

    MORE_FIELDS(AckParam, _items, _itemMoneys, _rewardList, _data, _resultGold, _resultMultiplier)
};
