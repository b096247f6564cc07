#pragma once

#include "base/time/DateTime.h"
#include "protocol/owned/Item.h"

// A currency. Some grow back; the server keeps the time of the last recharge, the client works out the rest.
struct ItemMoney : Item {
    double _timeDouble = 0;  // of the last recharge, in milliseconds since 1970 on the game clock

    DateTime GetTime() const;  // DateTime::MinValue when there is none
    void SetTime(DateTime time);

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        Item::Fields(self, f);
        f("_timeDouble", self._timeDouble);
        f("_time", self.GetTime());
    }
};
