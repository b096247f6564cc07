#pragma once

#include "client/events/pages/EventPage.h"

// A poster, and the button that leads to what it shows.
class EventViewBanner : public EventPage<EventBanner> {
public:
    void UpdateRemainTimeLabel() override;

private:
    void Draw() override;
    void Message(UIButton& button);
};
