#pragma once

#include "client/events/pages/EventPage.h"

// The page of a banner: a picture, and a button that opens what it advertises.
class EventViewBanner : public EventPage<EventBanner> {
public:
    void UpdateRemainTimeLabel() override;

private:
    void Draw() override;
    void Message(UIButton& button);
};
