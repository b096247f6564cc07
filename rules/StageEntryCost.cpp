#include "rules/StageEntryCost.h"

#include <cmath>

#include "rules/Modifiers.h"
#include "rules/StageProgress.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

StageEntryCost StageEntryCost::Get(const DesignStageData& designStage, const EventBuffManager::Groups& groups,
                                   const EventBuffManager::Party& party, const StageProgress& stages,
                                   const AccountFunctions& modifiers) {
    StageEntryCost cost;
    const bool isTrial = designStage.GetDesignWorld()->IsTrial();
    if (isTrial || !TableManager::Get<DesignItem>().GetData(designStage._needItemType)) return cost;

    cost.value = cost.beforeModifiers = designStage._needItemValue;
    if (designStage._noneDiscount) return cost;

    const float discount = designStage._clearDiscount;
    if (discount > 0 && stages.IsClear(designStage)) {
        const auto full = static_cast<float>(cost.value);
        cost.value = static_cast<int64_t>(std::ceil(full - (1 - discount) * full));
        cost.isClearDiscount = cost.value < cost.beforeModifiers;  // rounding up may leave the price unchanged
    }
    if (int64_t down = EventBuffManager::GetBattleBuff_ApDown(groups, cost.value, &designStage, party); down > 0) {
        cost.value = std::max<int64_t>(1, cost.value - down);
        cost.isHotTime = true;
    }
    cost.beforeModifiers = cost.value;
    cost.value =
        Modifiers::Apply(modifiers, ContentFunction::Type::stage_needItemValue, cost.value, {.stage = &designStage});
    return cost;
}
