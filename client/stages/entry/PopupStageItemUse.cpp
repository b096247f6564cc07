#include "client/stages/entry/PopupStageItemUse.h"

#include "client/cards/currency/AutoCurrency.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/stages/StageViews.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

void PopupStageItemUse::Open(int itemId) {
    PopupManager::Instance().Show<PopupStageItemUse>()->InitPopup(itemId);
}

void PopupStageItemUse::InitPopup(int itemId) {
    _itemId = itemId;
    auto item = TableManager::Get<DesignItem>().GetData(itemId);
    StageViews::ShowCard(Object().Child("IconPosition"), itemId, Global::Instance()._inventory.GetCount(itemId));
    Fill::Text(Object(), "Title", item->_name);
    Fill::Text(Object(), "Description", item->_description);
    Fill::Text(Object(), "Effect", item->GetEffectBesideDescription());
}

void PopupStageItemUse::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Accept") return GoShopping();
}

void PopupStageItemUse::GoShopping() {
    PopupManager::Instance().Close(Object());
    AutoCurrency::MoveShop(_itemId);
}
