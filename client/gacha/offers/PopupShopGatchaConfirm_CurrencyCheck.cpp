#include "client/gacha/offers/PopupShopGatchaConfirm_CurrencyCheck.h"

#include "base/text/TextFormat.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/GachaView.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"

namespace {

enum Text { pullTimes = 54653 };

}  // namespace

void PopupShopGatchaConfirm_CurrencyCheck::InitPopup(int64_t buyCount, const ItemReward& cost,
                                                     const ItemReward& mixCost, Callback<void()> buy) {
    _buy = std::move(buy);
    Fill::Text(Object(), "Title", FormatText(TableManager::String(pullTimes), buyCount));
    Fill::Show(Object(), "Cards/Fan", buyCount > 1);
    SceneObject& grid = Object().Child("TopInfo/CostGrid");
    GachaView::ShowCost(grid.Child("Cost_1"), cost);
    GachaView::ShowCost(grid.Child("Cost_2"), mixCost);
    grid.Need<UIGrid>().Reposition();
}

void PopupShopGatchaConfirm_CurrencyCheck::Message(UIButton& button) {
    if (button.Name() == "Yes" && _buy) _buy();
    PopupManager::Instance().Close(Object());
}
