#include "client/items/PopupItemInfoSellConfirm.h"

#include "base/text/TextFormat.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/PopupItem.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

void PopupItemInfoSellConfirm::InitPopup(PopupItem& popupItem) {
    _popupItem = popupItem;
    ShowSale();
}

// PopupItem was opened earlier, so it is updated first and already uses the new hot times.
void PopupItemInfoSellConfirm::UpdateEventBuff() {
    if (_popupItem) ShowSale();
}

void PopupItemInfoSellConfirm::ShowSale() {
    const PopupItem::Sale sale = _popupItem->GetSale();
    SceneObject& grid = Object().Child("SellInfo/Grid");
    Fill::Text(Fill::Show(grid, "Gold", sale.gold > 0), "Icon/Count", FormatText("{0:N0}", sale.gold));
    Fill::Text(Fill::Show(grid, "Other", sale.other > 0), "Icon/Count", FormatText("{0:N0}", sale.other));
    if (sale.otherItem > 0) Fill::Sprite(grid, "Other/Icon", *TableManager::Get<DesignItem>().GetData(sale.otherItem));
    grid.Need<UIGrid>().Reposition();
}

void PopupItemInfoSellConfirm::ChangeMsg(int languageId) {
    WidgetExtension::SetLanguage(Object().Child("TopInfo/Msg").Need<UILabel>(), languageId);
}

void PopupItemInfoSellConfirm::PopupCloseCall() {
    if (_popupItem) _popupItem->EndConfirm();
}

void PopupItemInfoSellConfirm::Message(UIButton& button) {
    if (button.Name() == "Sell" && _popupItem) _popupItem->ConfirmSell();
    PopupManager::Instance().Close(Object());
}
