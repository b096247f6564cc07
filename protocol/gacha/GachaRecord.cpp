#include "protocol/gacha/GachaRecord.h"

#include "base/time/GameClock.h"
#include "protocol/gacha/GachaGroup.h"
#include "protocol/progress/LimitPeriod.h"

int GachaRecord::GetStepCount(const GachaGroup& group) const {
    return IsPeriodOver(group._limitedType, _stepLimitChangeTime, Util::GetCurrentTime()) ? 0 : _stepCount;
}

bool GachaRecord::CheckResetBuyCount(const GachaGroup& group) const {
    return group._limitedType == DesignShopData::LimitedType::Day &&
           IsPeriodOver(group._limitedType, _stepLimitChangeTime, Util::GetCurrentTime());
}
