#include "client/gacha/offers/PopupShopGatchaConfirm_CurrencyCheck.h"

#include "client/cards/PriceTag.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/GachaView.h"
#include "engine/widgets/UIGrid.h"

void PopupShopGatchaConfirm_CurrencyCheck::InitPopup(int64_t buyCount, const ItemReward& cost,
                                                     const ItemReward& secondCost, Callback<void()> buy) {
    _buy = std::move(buy);
    GachaView::ShowPullCount(Object(), "Title", buyCount);
    Fill::Show(Object(), "Cards/Fan", buyCount > 1);
    SceneObject& grid = Object().Child("TopInfo/CostGrid");
    auto show = [&](const char* line, const ItemReward& price) {
        SceneObject& paper = Fill::Show(grid, line, price._itemId > 0);
        if (price._itemId > 0) ShowPrice(paper, price._itemId, price._count);
    };
    show("Cost_1", cost);
    show("Cost_2", secondCost);
    grid.Need<UIGrid>().Reposition();
}

void PopupShopGatchaConfirm_CurrencyCheck::Message(UIButton& button) {
    if (button.Name() == "Yes" && _buy) _buy();
    PopupManager::Instance().Close(Object());
}
