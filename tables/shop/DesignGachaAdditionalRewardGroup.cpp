#include "tables/shop/DesignGachaAdditionalRewardGroup.h"

#include "tables/TableManager.h"

void DesignGachaAdditionalRewardGroup::CalcRow(Data& row) {
    auto& pulls = row.additionalRewardCondition;
    auto& items = row.additionalRewardItemId;
    auto& counts = row.additionalRewardItemCount;
    if (pulls.empty()) throw std::invalid_argument(fmt::format("1 > additionalRewardCondition.Count - {}", row._id));
    if (pulls.size() != items.size() || pulls.size() != counts.size())
        throw std::invalid_argument(
            fmt::format("additionalRewardCondition.Count != additionalRewardItemId.Count || "
                        "additionalRewardCondition.Count != additionalRewardItemCount.Count - {},{},{},{}",
                        row._id, pulls.size(), items.size(), counts.size()));
    for (size_t i = 0; i < pulls.size(); ++i)
        if (pulls[i] > 0 && items[i] > 0 && counts[i] > 0)
            AddUnique(row._additionalReward, pulls[i], ItemReward{items[i], counts[i]});
    if (row._additionalReward.empty()) throw std::invalid_argument("1 > _additionalReward.Count");
}

MAKE_TABLE(DesignGachaAdditionalRewardGroup)
