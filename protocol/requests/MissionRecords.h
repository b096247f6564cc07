#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "protocol/missions/AchievementData.h"
#include "protocol/missions/MissionData.h"
#include "protocol/missions/MissionProgressData.h"
#include "protocol/owned/Item.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/progress/AdsData.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"
#include "tables/reading/ItemReward.h"

// Missions and achievements. Progress is sent as totals. A "_missionIdList" contains the ids of tasks.

struct MissionListAck : AckParam {
    std::vector<MissionData> _listData;
    std::vector<MissionProgressData> _listProgressData;
    std::vector<AchievementData> _achievementList;

    MORE_FIELDS(AckParam, _listData, _listProgressData, _achievementList)
};

struct GetMissionReq : ReqParam {};

struct GetMissionAck : MissionListAck {
    bool _isDayCompleteReward = false;

    MORE_FIELDS(MissionListAck, _isDayCompleteReward)
};

struct ResetDailyMissionReq : ReqParam {};
struct ResetDailyMissionAck : MissionListAck {};

struct MissionProgressReq : ReqParam {
    std::vector<int> _missionIdList;
    std::vector<int64_t> _missionCurValueList;
    std::optional<std::vector<int>> rewardSyncList;  // tasks whose rewards are claimed next

    MORE_FIELDS(ReqParam, _missionIdList, _missionCurValueList, rewardSyncList)

    void AddMissionProgressData(const MissionProgressData& task) {
        _missionIdList.push_back(task._missionListId);
        _missionCurValueList.push_back(task._curValue);
    }
};

struct MissionProgressAck : AckParam {
    std::vector<MissionProgressData> _missionDataList;
    std::vector<MissionData> _listData;

    MORE_FIELDS(AckParam, _missionDataList, _listData)
};

struct MissionRewardReq : ReqParam {
    std::vector<int> _missionIdList;

    MORE_FIELDS(ReqParam, _missionIdList)
};

struct MissionRewardAck : AckParam {
    std::vector<ItemReward> _rewardList;  // sent to the mailbox
    std::vector<MissionProgressData> _missionDataList;

    MORE_FIELDS(AckParam, _rewardList, _missionDataList)
};

struct AchievementProgressReq : ReqParam {
    std::vector<int> _groupList;
    std::vector<int64_t> _curValueList;
    std::optional<std::vector<int>> rewardSyncList;  // step groups whose rewards are claimed next

    MORE_FIELDS(ReqParam, _groupList, _curValueList, rewardSyncList)

    void AddMissionProgressData(const AchievementData& achievement) {
        _groupList.push_back(achievement._stepGroup);
        _curValueList.push_back(achievement._curValue);
    }
};

struct AchievementProgressAck : AckParam {
    std::vector<AchievementData> _achievementDataList;

    MORE_FIELDS(AckParam, _achievementDataList)
};

struct AchievementRewardReq : ReqParam {
    std::vector<int> _stepGroupList;
    bool _isAds = false;
    std::vector<int> _IsNoAds;

    MORE_FIELDS(ReqParam, _stepGroupList, _isAds, _IsNoAds)
};

struct AchievementRewardAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<ItemReward> _rewardList;
    std::vector<AchievementData> _achievementList;
    std::vector<AdsData> _adsList;

    MORE_FIELDS(AckParam, _items, _itemMoneys, _rewardList, _achievementList, _adsList)
};

// No window sends the following two requests.

struct AchievementDayRewardReq : ReqParam {};

struct AchievementDayRewardAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<ItemReward> _rewardList;
    bool _isDayCompleteReward = false;

    MORE_FIELDS(AckParam, _items, _itemMoneys, _rewardList, _isDayCompleteReward)
};

struct UpdatePlayTimeAchievementReq : ReqParam {
    std::vector<int> _groupList;
    std::vector<int> _missionListIdList;

    MORE_FIELDS(ReqParam, _groupList, _missionListIdList)
};

struct UpdatePlayTimeAchievementAck : AckParam {
    std::vector<AchievementData> _achievementDataList;
    std::vector<MissionProgressData> _missionDataList;

    MORE_FIELDS(AckParam, _achievementDataList, _missionDataList)
};
