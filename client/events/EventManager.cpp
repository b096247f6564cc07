#include "client/events/EventManager.h"

#include <algorithm>

#include "base/time/GameClock.h"
#include "client/events/kinds/EventKinds.h"
#include "client/missions/MissionListManager.h"

namespace {

bool IsListed(const EventList& event) {
    return event._eventIdx > 0 && event.IsRunning(Util::GetCurrentTime());
}

}  // namespace

EventManager& EventManager::Instance() {
    static EventManager manager;
    return manager;
}

std::vector<Shared<EventList>> EventManager::GetEventList(buttonType button) const {
    std::vector<Shared<EventList>> events;
    for (auto& event : _eventList)
        if (event->_buttonType == button && IsListed(*event)) events.push_back(event);
    std::ranges::stable_sort(events, std::greater(), [](auto& event) { return event->_orderNumber; });
    return events;
}

Shared<EventList> EventManager::GetEvent(int eventIdx) const {
    for (auto& event : _eventList)
        if (event->_eventIdx == eventIdx && IsListed(*event)) return event;
    return {};
}

bool EventManager::CheckNew(buttonType button, int eventIdx) const {
    return std::ranges::any_of(GetEventList(button), [=](auto& event) {
        return (eventIdx <= 0 || event->_eventIdx == eventIdx) && event->CheckNew();
    });
}

bool EventManager::IsSpecialEventList() const {
    auto counts = [](auto& event) { return event->_eventType != EventList::eventType::banner && event->IsActive(); };
    return std::ranges::any_of(GetEventList(buttonType::special), counts) ||
           MissionListManager::Instance().HasUnfinishedMission(static_cast<int>(buttonType::special));
}

bool EventManager::IsListOfToday() const {
    return _listDay == Util::GetCurrentDayAtMidnight();
}

void EventManager::ClearEventList() {
    _eventList.clear();
    _listDay = Util::GetCurrentDayAtMidnight();
}

void EventManager::RemoveEventList(int eventIdx) {
    const auto event = std::ranges::find(_eventList, eventIdx, [](auto& listed) { return listed->_eventIdx; });
    if (event != _eventList.end()) _eventList.erase(event);
}

void EventManager::RemoveEventTeamLevel() {
    std::erase_if(_eventList, [](auto& event) {
        auto* race = dynamic_cast<EventTeamLevel*>(event.get());
        return race && race->GetEventData() && race->GetEventData()->IsClear(race->_userData);
    });
}

EventList* EventManager::Find(int eventIdx) const {
    for (auto& event : _eventList)
        if (event->_eventIdx == eventIdx) return event.get();
    return nullptr;
}
