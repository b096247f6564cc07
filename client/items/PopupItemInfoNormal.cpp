#include "client/items/PopupItemInfoNormal.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/cards/ItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/ItemRequests.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignDeleteItemSchedule.h"
#include "tables/shop/DesignItem.h"

namespace {

enum Text { held = 50704, goneInDays = 55751, goneInHours = 55752, goneInMinutes = 55753, goneSoon = 55754 };

int64_t Held(const DesignItemData& item) {
    return Global::Instance()._inventory.GetCount(item._id);
}

// Returns the text for how soon the item will be deleted, or an empty string if it won't.
std::string DeletionText(int itemId) {
    auto* lastCheck = Global::Instance()._gameData.GetClientSaveData(ClientSave::ContentReset);
    auto left = TableManager::Get<DesignDeleteItemSchedule>().GetRemainTime(
        itemId, Util::GetCurrentTime(), lastCheck ? lastCheck->_updateTime : DateTime::MinValue);
    if (!left) return {};
    const std::pair<Text, double> units[] = {
        {goneInDays, left->TotalDays()}, {goneInHours, left->TotalHours()}, {goneInMinutes, left->TotalMinutes()}};
    for (auto [text, amount] : units)
        if (amount > 1) return FormatText(TableManager::String(text), static_cast<int>(amount));
    return std::string(TableManager::String(goneSoon));
}

}  // namespace

void PopupItemInfoNormal::InitPopup(Shared<Item> item) {
    _item = std::move(item);
    auto row = _item->GetDesignItem();
    SceneObject& form = Object().Child("TopInfo_Normal");
    form.Child("ItemIconPosition").DestroyChildren();
    ItemCard::Add(form.Child("ItemIconPosition"), _item, false);
    Fill::Text(form, "ItemName", _item->GetName());
    Fill::Text(form, "Count", FormatText(TableManager::String(held), Held(*row)));
    Fill::Show(form, "banAuction", row->_sellItemType <= 0);
    Fill::Text(form, "Description", row->_description);

    const std::string deletion = DeletionText(row->_id);
    Fill::Show(form, "Label_Delete", !deletion.empty());
    Fill::Text(form, "Label_Delete", deletion);
}

void PopupItemInfoNormal::InitPopupSummon(Shared<Item> item) {
    InitPopup(std::move(item));
    auto row = _item->GetDesignItem();
    if (row->_useFunctionType != DesignItemData::UseFunctionType::Character_Summon) return;
    if (Global::Instance()._inventory._char.FindCharacter(row->_useFunctionValue)) return;

    const bool isEnough = Held(*row) >= row->_useFunctionCondition;
    SceneObject& button = Fill::Show(Object(), "TopInfo_Normal/UseBtn", true);
    Fill::Show(Object(), "OK", false);
    Fill::Show(button, "Use", isEnough);
    Fill::Text(Fill::Show(button, "NoUse", !isEnough), "Label",
               FormatText("{0:N0} / {1:N0}", Held(*row), row->_useFunctionCondition));
    if (isEnough) Tutorial::AddTutorialTemplate(Tutorial::First_Make_Character, {this, &PopupItemInfoNormal::Use});
}

void PopupItemInfoNormal::Message(UIButton& button) {
    if (button.Name() == "Use") return Use();
    if (button.Name() == "Close" || button.Name() == "OK") PopupManager::Instance().Close(Object());
}

void PopupItemInfoNormal::Use() {
    auto& connector = WebConnector::Instance();
    if (!connector.IsReq<WWWUseItem>()) {
        auto& request = connector.Add<WWWUseItem>();
        request.GetReq()._itemId = _item->_designId;
        request.Req();
    }
    PopupManager::Instance().Close(Object());
}
