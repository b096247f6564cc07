#pragma once

#include "client/events/pages/EventPage.h"

// The card of a login event: a ticket for each day.
class EventViewLogin : public EventPage<EventLogin> {
public:
    void UpdateRemainTimeLabel() override;

private:
    void Draw() override;
    void Claim(int day, UIButton& button);
};
