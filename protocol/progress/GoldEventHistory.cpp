#include "protocol/progress/GoldEventHistory.h"

#include "base/time/GameClock.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignGoldEvent.h"

int GoldEventHistory::GetCycle() const {
    return _lastUpdateTime.Date() == Util::GetCurrentDayAtMidnight() ? _cycle : 0;
}

Row<DesignGoldEventData> GoldEventHistory::GetDesignData() const {
    return TableManager::Get<DesignGoldEvent>().GetData(_designId);
}

bool GoldEventHistory::IsMaxCount() const {
    return GetCycle() >= GetDesignData()->GetMaxDailyRewardCount();
}

ItemReward GoldEventHistory::GetCurrentCost() const {
    if (IsMaxCount()) return {};
    auto row = GetDesignData();
    return {row->_needItemType.at(GetCycle()), row->_needItemValue.at(GetCycle())};
}
