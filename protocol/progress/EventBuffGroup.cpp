#include "protocol/progress/EventBuffGroup.h"

#include <algorithm>

bool EventBuffGroup::IsDayOfWeek(DateTime time) const {
    bool isEveryDay = _dayOfWeek < 0 || _dayOfWeek > 6;
    return isEveryDay || _dayOfWeek == static_cast<int>(time.DayOfWeek());
}

bool EventBuffGroup::HasType(EventBuff::type type) const {
    return std::ranges::any_of(_clientBuffList, [=](auto& buff) { return buff._type == type; });
}
