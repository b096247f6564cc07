#pragma once

#include "client/events/pages/EventPage.h"

// The page of a team level race, with a reward for each of several team levels.
class EventViewTeamLevel : public EventPage<EventTeamLevel> {
private:
    void Draw() override;
    void Claim(int place, UIButton& button);
};
