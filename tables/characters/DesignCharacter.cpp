#include "tables/characters/DesignCharacter.h"

#include "base/time/GameClock.h"
#include "tables/TableManager.h"

void DesignCharacterData::ConvertDateTime() {
    _bookOpenDate = DateTime::TryParse(_strBookOpen, RowReader::dateFormat).value_or(DateTime::MinValue);
}

OrderedMap<int, int64_t> DesignCharacterData::GetRewardDic() const {
    OrderedMap<int, int64_t> counts;
    for (auto& reward : GetRewardList()) counts[reward._itemId] += reward._count;
    return counts;
}

int DesignCharacter::GetBookCount() const {
    auto now = Util::GetCurrentTime();
    return static_cast<int>(std::ranges::count_if(_data, [&](auto& row) { return row->IsInBook(now); }));
}

MAKE_TABLE(DesignCharacter)
