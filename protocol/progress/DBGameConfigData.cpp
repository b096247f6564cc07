#include "protocol/progress/DBGameConfigData.h"

#include "base/numbers/Numbers.h"
#include "base/time/GameClock.h"

std::string DBGameConfigData::_strValue() const {
    auto now = Util::GetCurrentTime();
    return _isActive && now >= _startTime && now <= _endTime ? _rawValue : "";
}

int DBGameConfigData::_value() const {
    auto text = _strValue();
    return text.empty() ? 0 : ParseNumber<int32_t>(text);
}
