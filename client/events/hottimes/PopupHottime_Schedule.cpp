#include "client/events/hottimes/PopupHottime_Schedule.h"

#include "engine/widgets/UISprite.h"
#include "rules/EventBuffManager.h"

void PopupHottime_Schedule::InitPopup() {
    constexpr std::array days{"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
    for (auto& group : EventBuffManager::Instance().GetClientBuffGroupList({}, true))
        if (const size_t day = group->_dayOfWeek; day < days.size())
            Object().Child(days[day]).Need<UISprite>().SetSprite("row_selected");
}
