#pragma once

#include "client/events/pages/EventPage.h"

// The page of a race: a reward for each of some team levels.
class EventViewTeamLevel : public EventPage<EventTeamLevel> {
private:
    void Draw() override;
    void Claim(int place, UIButton& button);
};
