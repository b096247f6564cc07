#include "protocol/events/EventLoginData.h"

#include <algorithm>

EventLoginDayInfo EventLoginUserData::GetDayInfo(int day) const {
    auto last = std::ranges::find(_listData.rbegin(), _listData.rend(), day, &EventLoginDayInfo::_day);
    return last == _listData.rend() ? EventLoginDayInfo() : *last;
}

bool EventLoginUserData::IsRewardState() const {
    return std::ranges::any_of(_listData, &EventLoginDayInfo::IsClaimable);
}

DateTime EventLoginUserData::LastStampDay() const {
    return _loginEventStartTime.Date().AddDays(std::max(_listData.back()._day - 1, 0));
}

int EventLoginData::GetLoginEventToday(const EventLoginUserData& userData, DateTime now) const {
    if (_type == EVENT_TYPE::SuccessiveDay && userData._eventIdx != 0)
        return (now.Date() - userData._loginEventStartTime.Date()).Days() + 1;
    if (_type != EVENT_TYPE::AccrueDay) return 1;
    int highest = 0;
    for (auto& info : userData._listData)
        if (info._checkDay) highest = std::max<int>(highest, info._day);
    return highest;
}

int EventLoginData::GetLoginEventSuccessCount(const EventLoginUserData& userData) {
    auto isStamp = [](const EventLoginDayInfo& info) { return info._day != 0 && info._checkDay; };
    return static_cast<int>(std::ranges::count_if(userData._listData, isStamp));
}
