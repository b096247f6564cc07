#include "tables/server/DesignGachaGroup.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "tables/TableManager.h"

namespace {

int FirstNumber(const std::vector<std::string>& entries) {
    return entries.empty() ? 0 : TryParseNumber<int>(entries.front()).value_or(0);
}

}  // namespace

int DesignGachaGroupData::NameId() const {
    return FirstNumber(_name);
}

int DesignGachaGroupData::DescriptionId() const {
    return FirstNumber(_longDescription);
}

bool DesignGachaGroup::CheckRow(Data& row) {
    for (int point : row._bonusRewardPoint)
        if (point < 1) Log::Error(fmt::format("gachaGroupIdx : {}, rewardPoint < 1", row._idx));
    if (row._bonusRewardPoint.size() == row._bonusRewardCount.size()) return true;
    Log::Error(fmt::format(
        "gachaGroupIdx : {}, gachaGroup._bonusRewardPoint.Count({}) != gachaGroup._bonusRewardCount.Count({})",
        row._idx, row._bonusRewardPoint.size(), row._bonusRewardCount.size()));
    return false;
}

MAKE_TABLE(DesignGachaGroup)
