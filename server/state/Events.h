#pragma once

#include <vector>

#include "protocol/requests/EventRecords.h"

struct DesignEventData;
struct Visit;

// The events of the tables as they travel, and a player's progress in them as it stands today.
namespace Events {

EventHead HeadOf(const DesignEventData& event);
bool IsOpen(const DesignEventData& event, DateTime now);  // it runs, and the present player is far enough for it
EventBannerData BannerOf(const DesignEventData& event);
EventLoginData CardOf(const DesignEventData& event);
EventTeamLevelData RaceOf(const DesignEventData& event);
std::vector<EventAccessData> AccessRowsOf(const DesignEventData& event, DateTime now);  // sorted, with today's hours
std::vector<EventRandomBoxData> BoxesOf(const DesignEventData& event);

// Each is stored under the index of its event.
EventLoginUserData Stamp(Visit& visit, const DesignEventData& event);  // once a day; this one stores it itself
EventTeamLevelUserData RaceProgress(const Visit& visit, const DesignEventData& event);
EventAccessUserData ClaimsOfToday(const Visit& visit, const DesignEventData& event);
EventRandomBoxUserData Purchases(const Visit& visit, const DesignEventData& event);

}  // namespace Events
