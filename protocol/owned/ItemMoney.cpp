#include "protocol/owned/ItemMoney.h"

#include "base/time/GameClock.h"

DateTime ItemMoney::GetTime() const {
    return Util::gettimeof64bit(_timeDouble);
}

void ItemMoney::SetTime(DateTime time) {
    _timeDouble = Util::gettimeof64bit(time);
}
