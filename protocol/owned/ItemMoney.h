#pragma once

#include "base/time/DateTime.h"
#include "protocol/owned/Item.h"

// A currency. Some currencies recharge over time: the record holds the count and the time of the last recharge, from
// which client and server calculate the current count.
struct ItemMoney : Item {
    // Time of the last recharge, in milliseconds since 1970 on the game clock.
    double _timeDouble = 0;

    DateTime GetTime() const;  // DateTime::MinValue when there is none
    void SetTime(DateTime time);

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        Item::Fields(self, f);
        f("_timeDouble", self._timeDouble);
        f("_time", self.GetTime());
    }
};
