#pragma once

#include "client/events/pages/EventPage.h"

// The page of rewards for being online: a list of time windows, or five steps measured in minutes.
class EventViewAccess : public EventPage<EventAccess> {
public:
    void InitView(int id, EventTab& tab) override;
    void Tick() override { UpdateView(); }  // rewards become claimable as time passes

private:
    static constexpr int _maxRewardStep = 5;

    bool IsByHours() const { return _eventList->_eventType == EventList::eventType::access; }
    void Draw() override;
    void DrawHours(const EventAccess::Step& step);
    void DrawMinutes(const EventAccess::Step& step, int number);
    void ShowState(SceneObject& row, const EventAccess::Step& step, std::string_view claimName);
    void Claim(int rowId, UIButton& button);
};
