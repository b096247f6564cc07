#include "client/events/effects/PopupFxRandomBoxOpen.h"

#include "client/cards/ItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "protocol/owned/Item.h"
#include "tables/reading/DesignReferences.h"

void PopupFxRandomBoxOpen::InitPopup(const SpriteData& box, const ItemReward& reward) {
    if (!box._folder.empty()) Fill::Sprite(Object(), "Treasure", box);
    ItemCard& card = ItemCard::Add(Object().Child("ItemPosition"), reward);
    Fill::Text(Object(), "Name", card.GetData()->GetName());
}

void PopupFxRandomBoxOpen::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
