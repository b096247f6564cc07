#include "client/mail/PopupMailGet.h"

#include "client/cards/ItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/scenes/MainScene.h"
#include "protocol/owned/Item.h"

void PopupMailGet::InitPopup(const std::vector<ItemReward>& list, bool isShowDesc, bool mainNextNotice) {
    _mainNextNotice = mainNextNotice;
    if (!list.empty()) InitPopup(list.front(), isShowDesc, mainNextNotice);
}

void PopupMailGet::InitPopup(const ItemReward& reward, bool isShowDesc, bool mainNextNotice) {
    _mainNextNotice = mainNextNotice;
    auto item = reward.GetItem();
    if (!item) return;
    ItemCard::Add(Object().Child("ItemPosition"), item);
    Fill::Text(Object(), "ItemName", item->GetName());
    Fill::Show(Object(), "StaticLabel", isShowDesc);
}

void PopupMailGet::Message(UIButton& button) {
    if (button.Name() != "Close") return;
    PopupManager::Instance().Close(Object());
    if (_mainNextNotice) MainScene::MainNextNotice();
}
