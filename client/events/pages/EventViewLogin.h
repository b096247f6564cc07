#pragma once

#include "client/events/pages/EventPage.h"

// The page of a login event: a card with one reward for each login day.
class EventViewLogin : public EventPage<EventLogin> {
public:
    void UpdateRemainTimeLabel() override;

private:
    void Draw() override;
    void Claim(int day, UIButton& button);
};
