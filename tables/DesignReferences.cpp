#include "tables/DesignReferences.h"

bool DateHour::IsActive(DateHour startHour, DateHour endHour, DateTime curTime) {
    if (startHour == MinValue() && endHour == MaxValue()) return true;
    auto at = [&](DateHour hour, int second) {
        return curTime.Date() + TimeSpan(((hour.Hour() * 60 + hour.Minute()) * 60 + second) * TimeSpan::TicksPerSecond);
    };
    return at(startHour, 0) <= curTime && curTime <= at(endHour, 59);
}
