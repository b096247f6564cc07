#include "client/battle/RetryItems.h"

#include <fmt/ranges.h>

#include "base/text/TextFormat.h"
#include "client/player/Global.h"
#include "client/stages/entry/StageEntry.h"
#include "tables/TableManager.h"
#include "tables/reading/RowName.h"
#include "tables/shop/DesignItem.h"

namespace {

enum Text { goOnWithout = 50201 };

}  // namespace

RetryItems RetryItems::For(const DesignStageData& designStage, const std::vector<int>& itemIds) {
    RetryItems items;
    for (int itemId : itemIds)
        if (!StageEntry::WhyItemIsUseless(*TableManager::Get<DesignItem>().GetData(itemId), designStage))
            (Global::Instance()._inventory.GetCount(itemId) > 0 ? items.held : items.missing).push_back(itemId);
    return items;
}

std::string RetryItems::Question() const {
    std::vector<std::string_view> names;
    for (int itemId : missing) names.push_back(RowName<DesignItem>(itemId));
    return FormatText(TableManager::String(goOnWithout), fmt::format("{}", fmt::join(names, " / ")));
}
