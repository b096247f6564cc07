#pragma once

#include <vector>

#include "protocol/requests/EventRecords.h"

struct DesignEventData;
struct Visit;

// Converts the events of the design tables to the form in which the client gets them, and looks up the player's
// progress.
namespace Events {

EventHead HeadOf(const DesignEventData& event);
bool IsOpen(const DesignEventData& event, DateTime now);  // whether the event is running and available to the player
EventBannerData BannerOf(const DesignEventData& event);
EventLoginData CardOf(const DesignEventData& event);
EventTeamLevelData RaceOf(const DesignEventData& event);
std::vector<EventAccessData> AccessRowsOf(const DesignEventData& event, DateTime now);  // sorted, with today's hours
std::vector<EventRandomBoxData> BoxesOf(const DesignEventData& event);

// Each of these records is stored under the index of its event.
EventLoginUserData Stamp(Visit& visit, const DesignEventData& event);  // adds one stamp a day, and stores the card
EventTeamLevelUserData RaceProgress(const Visit& visit, const DesignEventData& event);
EventAccessUserData ClaimsOfToday(const Visit& visit, const DesignEventData& event);
EventRandomBoxUserData Purchases(const Visit& visit, const DesignEventData& event);

}  // namespace Events
