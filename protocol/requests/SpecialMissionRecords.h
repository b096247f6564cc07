#pragma once

#include <vector>

#include "protocol/missions/SpecialMissionData.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"
#include "tables/reading/ItemReward.h"

// The passes.

struct GetSpecialMissionReq : ReqParam {};

struct GetSpecialMissionAck : AckParam {
    std::vector<SpecialMissionGroupData> _specialMissionGroupList;
    std::vector<SpecialMissionRewardData> _specialMissionRewardList;

    MORE_FIELDS(AckParam, _specialMissionGroupList, _specialMissionRewardList)
};

struct SpecialMissionProgressReq : ReqParam {
    std::vector<SpecialMissionData> _specialMissionIdList;
    bool isCheckDailyMission = false;  // asks the server to count today's login

    MORE_FIELDS(ReqParam, _specialMissionIdList, isCheckDailyMission)
};

struct SpecialMissionProgressAck : AckParam {
    std::vector<SpecialMissionGroupData> _specialMissionGroupList;

    MORE_FIELDS(AckParam, _specialMissionGroupList)
};

struct SpecialMissionRewardReq : ReqParam {
    int _specialMissionId = 0;
    std::vector<int> _criteriaValueNormalList;
    std::vector<int> _criteriaValuePremiumList;

    MORE_FIELDS(ReqParam, _specialMissionId, _criteriaValueNormalList, _criteriaValuePremiumList)
};

struct SpecialMissionRewardAck : AckParam {
    SpecialMissionGroupData _specialMissionGroup;
    std::vector<SpecialMissionRewardData> _specialMissionList;
    std::vector<ItemReward> _rewardList;  // sent to the mailbox

    MORE_FIELDS(AckParam, _specialMissionGroup, _specialMissionList, _rewardList)
};
