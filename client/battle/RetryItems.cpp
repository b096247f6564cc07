#include "client/battle/RetryItems.h"

#include <fmt/ranges.h>

#include "base/TextFormat.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

enum Text { goOnWithout = 50201 };

bool IsOfUse(const DesignItemData& item, const DesignStageData& stage) {
    using enum DesignItemData::UseFunctionType;
    switch (item._useFunctionType) {
        case RelicItemGrade_Up:
            return stage.IsRelicReward() &&
                   StageManager::Instance().GetRelicGrade(stage) <
                       TableManager::Get<DesignRelicItem>().GetData(stage._rewardRelicItem)->GetMaxGrade();
        case SpecialItemReward_Up: return stage.IsSpecificReward();
        case RandomItemReward_Up: return stage.IsReward();
        default: return true;
    }
}

}  // namespace

RetryItems RetryItems::For(const DesignStageData& designStage, const std::vector<int>& itemIds) {
    RetryItems items;
    for (int itemId : itemIds)
        if (IsOfUse(*TableManager::Get<DesignItem>().GetData(itemId), designStage))
            (Global::Instance()._inventory.GetCount(itemId) > 0 ? items.held : items.missing).push_back(itemId);
    return items;
}

std::string RetryItems::Question() const {
    std::vector<std::string_view> names;
    for (int itemId : missing)
        names.push_back(TableManager::String(TableManager::Get<DesignItem>().GetData(itemId)->_name));
    return FormatText(TableManager::String(goOnWithout), fmt::format("{}", fmt::join(names, " / ")));
}
