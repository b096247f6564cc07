#pragma once

#include "client/events/pages/EventPage.h"

// The page of the rewards for being there: a list of hours, or five steps of minutes.
class EventViewAccess : public EventPage<EventAccess> {
public:
    void InitView(int id, EventTab& tab) override;
    void Tick() override { UpdateView(); }  // for what falls due meanwhile

private:
    static constexpr int _maxRewardStep = 5;

    bool IsByHours() const { return _eventList->_eventType == EventList::eventType::access; }
    void Draw() override;
    void DrawHours(const EventAccess::Step& step);
    void DrawMinutes(const EventAccess::Step& step, int number);
    void ShowState(SceneObject& row, const EventAccess::Step& step, std::string_view claimName);
    void Claim(int rowId, UIButton& button);
};
