#include "tables/missions/DesignGoldEvent.h"

#include "base/numbers/Random.h"
#include "base/time/GameClock.h"
#include "tables/TableManager.h"

int DesignGoldEventData::GetBonusValue() const {
    std::span seeds(_bonusSeed.data(), std::min(_bonusSeed.size(), _bonusValue.size()));
    return _bonusValue.empty() ? 0 : _bonusValue[Util::getRandomSeedValue(seeds)];
}

std::vector<Row<DesignGoldEventData>> DesignGoldEvent::GetActiveDataList() const {
    return Select([now = Util::GetCurrentTime()](const Data& row) { return row.IsActive(now); });
}

MAKE_TABLE(DesignGoldEvent)
