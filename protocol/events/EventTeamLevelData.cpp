#include "protocol/events/EventTeamLevelData.h"

bool EventTeamLevelData::IsClaimable(size_t place, const EventTeamLevelUserData& userData, int teamLevel) const {
    return place < _rewardList.size() && _rewardList[place]._rewardLevel <= teamLevel && !userData.IsTaken(place);
}

bool EventTeamLevelData::IsRewardState(const EventTeamLevelUserData& userData, int teamLevel) const {
    for (size_t place = 0; place < _rewardList.size(); ++place)
        if (IsClaimable(place, userData, teamLevel)) return true;
    return false;
}

bool EventTeamLevelData::IsClear(const EventTeamLevelUserData& userData) const {
    for (size_t place = 0; place < _rewardList.size(); ++place)
        if (!userData.IsTaken(place)) return false;
    return !userData._rewardList.empty();
}
