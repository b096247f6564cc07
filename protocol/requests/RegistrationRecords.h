#pragma once

#include <optional>
#include <vector>

#include "protocol/missions/MissionData.h"
#include "protocol/missions/MissionProgressData.h"
#include "protocol/missions/Registration.h"
#include "protocol/missions/SpecialMissionData.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

// Missions, passes, offers and event worlds that have started for the player, each with its own time limit.

struct GetRegistrationReq : ReqParam {};

struct GetRegistrationAck : AckParam {
    std::optional<std::vector<Registration>> _registrationList;

    MORE_FIELDS(AckParam, _registrationList)
};

struct RegistrationReq : ReqParam {
    std::vector<Registration> _registrationList;

    MORE_FIELDS(ReqParam, _registrationList)
};

struct RegistrationAck : AckParam {
    std::vector<Registration> _registrationList;
    std::vector<MissionData> _listData;
    std::vector<MissionProgressData> _listProgressData;
    std::vector<SpecialMissionGroupData> _specialMissionGroupList;
    std::vector<SpecialMissionRewardData> _specialMissionRewardList;

    MORE_FIELDS(AckParam, _registrationList, _listData, _listProgressData, _specialMissionGroupList,
                _specialMissionRewardList)
};
