#include "client/shop/windows/PopupShopDetail.h"

#include "base/text/TextFormat.h"
#include "client/battle/Battle.h"
#include "client/cards/CompCharacterInfo.h"
#include "client/cards/ItemCard.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/core/ResManager.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/frame/widgets/WindowFrame.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/shop/ShopManager.h"
#include "client/shop/cards/ShopCard.h"
#include "client/shop/cards/ShopPrices.h"
#include "client/shop/purchase/Purchase.h"
#include "engine/controls/UIScrollView.h"
#include "engine/controls/UISlider.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIWidget.h"
#include "rules/BuyCondition.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"

namespace {

enum Text { dayOfDays = 55720, dayNumber = 55731, atOnce = 55732 };

using BuyType = DesignShopData::BuyType;

void ShowGoods(SceneObject& grid, const std::vector<int>& itemIds, const std::vector<int64_t>& counts, int times) {
    grid.DestroyChildren();
    for (auto& reward : MakeRewards(itemIds, counts))
        if (reward._itemId > 0) ItemCard::Add(grid, ItemReward{reward._itemId, reward._count * times});
    grid.Need<UIGrid>().Reposition();
}

// Fills in the row for one day of a monthly package.
void ShowDay(SceneObject& row, int day, const DesignShopRewardData& reward, const ShopMonthly* running) {
    constexpr float cardsAtFullSize = 1.78f;
    row.SetName(fmt::format("Day{}", day));
    Fill::Text(row, "DayLabel", FormatText(TableManager::String(day > 0 ? dayNumber : atOnce), day));
    ShowGoods(row.Child("Grid"), reward._rewardItemType, reward._rewardItemValue, 1);
    if (const size_t cards = reward._rewardItemType.size(); cards > 1)
        row.Child("Grid").SetScale(cardsAtFullSize / cards);

    const bool isTaken = running && (day <= 0 || running->IsDelivered(day));
    Fill::Show(row, "GainLabel", isTaken);
    Fill::Show(row, "NoGainLabel", !isTaken);
}

void MakeRoomForSlider(SceneObject& popup) {
    constexpr Vec2 room{0, 100};
    auto move = [&](const char* name, Vec2 by) { popup.Child(name).SetPosition(popup.Child(name).Position() + by); };
    for (auto above : {"Name", "NormalInfo", "CharacterInfo", "ItemList", "MoneyPosition"}) move(above, room / 2);
    move("BuyInfo", room / -2);
    popup.Need<WindowFrame>().SetSize(popup.Child("Back").Need<UIWidget>().Size() + room);
}

}  // namespace

void PopupShopDetail::InitPopup(Row<DesignShopData> product, BuyDelegate del) {
    _data = product;
    _del = std::move(del);
    _buyMaxCount = GetValidMaxCount(*product);
    InitTexts();
    InitCharacter();
    ShopCard::ShowPicture(Object().Child("NormalInfo/Picture/Image"), *product);
    ShopPrices::ShowHoldings(Object(), {product->_sellType});
    InitSlider();
    UpdateUI();
}

int PopupShopDetail::GetValidMaxCount(const DesignShopData& product) {
    int64_t most = BuyCondition::MaxPerPurchase(product);
    if (most == 1 || product._price <= 0) return 1;
    if (product.IsLimit()) most -= std::max(0, ShopManager::Instance().GetCount(product._id));
    const int64_t affordable = Global::Instance()._inventory.GetCount(product._sellType) / product._price;
    return static_cast<int>(std::max<int64_t>(1, std::min(most, affordable)));
}

void PopupShopDetail::InitTexts() {
    Fill::Text(Object(), "Name", _data->GetShopItemName());
    SceneObject& info = Object().Child("NormalInfo");
    Fill::Text(info, "Desc", _data->_description);
    Fill::Show(info, "WarningLabel1", _data->IsStorageWarningLabel() && _data->_multiple < 2);
    if (Fill::Show(info, "WarningLabel2", _data->_refundNotice > 0).IsActiveSelf())
        Fill::Text(info, "WarningLabel2", _data->_refundNotice);
}

// If the product consists only of sketches of a hero, shows that hero's stats.
void PopupShopDetail::InitCharacter() {
    if (_data->_functionType != DesignShopData::FunctionType::None || _data->_itemType.size() != 1) return;
    const auto item = TableManager::Get<DesignItem>().GetData(_data->_itemType.front());
    if (item->_useFunctionType != DesignItemData::UseFunctionType::Character_Summon) return;
    Fill::Show(Object(), "NormalInfo", false);
    SceneObject& page = Fill::Show(Object(), "CharacterInfo", true);
    const auto hero = TableManager::Get<DesignCharacter>().GetData(item->_useFunctionValue)->GetCharacter();
    SceneObject& stage = page.Child("Stage");
    UIObjectCharacter::Add(stage.Child("Figure"), *hero, true, stage.Get<UIWidget>(), 2, "idle");
    auto& info = page.Child("Stats").Need<CompCharacterInfo>();
    info.Init();
    info.UpdateInfo(hero);

    // Move the goods beside the hero, to make room for the stats.
    Object().Child("ItemList").SetPosition(page.Child("Goods").Position());
}

void PopupShopDetail::InitSlider() {
    SceneObject& chooser = Fill::Show(Object(), "CountSlider", _data->_sellType > 0 && _data->_multiple >= 2);
    if (!chooser.IsActiveSelf()) return;
    MakeRoomForSlider(Object());
    _countSlider = chooser.Child("Slider").Need<UISlider>();
    _countSlider->onChange = {{this, &PopupShopDetail::UpdateSlider}};
    SetCount(1);
}

// Rounds to five decimal places before truncating. Otherwise a slider at one third of 3 could give 0 instead of 1.
void PopupShopDetail::UpdateSlider() {
    if (!_isSettingSlider) SetCount(static_cast<int>(std::round(_countSlider->Value() * _buyMaxCount * 1e5) / 1e5));
}

void PopupShopDetail::SetCount(int count) {
    count = std::clamp(count, 1, _buyMaxCount);
    _isSettingSlider = true;
    _countSlider->SetValue(static_cast<float>(count) / _buyMaxCount);
    _isSettingSlider = false;
    Fill::Text(Object(), "CountSlider/Count", fmt::format("{} / {}", count, _buyMaxCount));
    if (std::exchange(_buyCount, count) != count) UpdateUI();
}

void PopupShopDetail::UpdateUI() {
    UpdateItemData();
    UpdatePrice();
}

void PopupShopDetail::UpdateItemData() {
    if (_data->_functionType == DesignShopData::FunctionType::Montyly) return;
    ShowGoods(Object().Child("ItemList/ScrollView/Grid"), _data->_itemType, _data->_itemValue, _buyCount);
    // For a single kind of item, the humorous description is followed by the plain name, the amount and the effect.
    const auto goods = MakeRewards(_data->_itemType, _data->_itemValue);
    const auto item = goods.size() == 1 ? TableManager::Get<DesignItem>().GetData(goods[0]._itemId) : nullptr;
    if (!item) return;
    const std::string effect = item->GetEffect();
    const std::string flavourText =
        _data->_description ? FormatText("[8F4E22]{0}[-]\n", TableManager::String(_data->_description)) : "";
    Fill::Text(Object(), "NormalInfo/Desc",
               flavourText + FormatText("{0} × {1:N0}{2}{3}", TableManager::String(item->_name),
                                        goods[0]._count * _buyCount, effect.empty() ? "" : "\n", effect));
}

void PopupShopDetail::UpdatePrice() {
    SceneObject& button = Object().Child("BuyInfo/Buy");
    const bool isAds = _data->GetBuyType() == BuyType::Ads;
    Fill::Show(button, "AD", isAds);
    Fill::Show(button, "Label", !isAds);
    Fill::Show(button, "Cost", !isAds);
    if (!isAds) ShopPrices::ShowCost(button.Child("Cost"), *_data, _buyCount);
}

void PopupShopDetail::Message(UIButton& button) {
    const std::string& name = button.Name();
    if (name == "Left") return SetCount(_buyCount - 1);
    if (name == "Right") return SetCount(_buyCount + 1);
    if (name == "Buy") return Buy();
    if (name == "Close") return Close();
}

void PopupShopDetail::Buy() {
    if (!ShopManager::Instance().GetRunningMonthly(_data->_id) && _del(_buyCount))
        PopupManager::Instance().Close(Object());
}

void PopupShopDetail::Close() {
    if (auto* battle = Purchase::RunningBattle()) battle->ShowGamePause();
    PopupManager::Instance().Close(Object());
}

void PopupShopDetailBig::UpdateUI() {
    PopupShopDetail::UpdateUI();
    auto* running = ShopManager::Instance().GetRunningMonthly(_data->_id);
    UpdateMonthlyTimeLabel(running);
    UpdateMonthlyItemData(running);
    Fill::Show(Object(), "BuyInfo/Buy", !running);
}

void PopupShopDetailBig::UpdateMonthlyTimeLabel(const ShopMonthly* running) {
    Fill::Show(Object(), "TimeLabel", running);
    SceneObject& timeLeft = Fill::Show(Object(), "Label_Reset", running);
    if (!running) return;
    const int today = running->GetCurrentDayCount(),
              last = TableManager::Get<DesignShopReward>().GetMaxRewardDay(_data->_id);
    Fill::Text(Object(), "TimeLabel", FormatText(TableManager::String(dayOfDays), today, last, last - today));
    UpdateTimeLabel::Add(timeLeft, running->_endTime, UpdateTimeLabel::eType::Remain);
}

void PopupShopDetailBig::UpdateMonthlyItemData(const ShopMonthly* running) {
    SceneObject& grid = Object().Child("MonthlyItemList/ScrollView/Grid");
    grid.DestroyChildren();
    SceneObject* target = nullptr;
    for (auto& [day, reward] : TableManager::Get<DesignShopReward>().GetShopReward(_data->_id)) {
        SceneObject& row = ResManager::GetObject_Inst("Prefab/Object/Shop/", "Prefab_ShopMonthly", grid);
        ShowDay(row, day, *reward, running);
        const bool isToday = running && day == running->GetCurrentDayCount();
        Fill::Show(row, "Selection", isToday);
        if (isToday || !target) target = &row;
    }
    grid.Need<UIGrid>().Reposition();
    auto& list = grid.Parent()->Need<UIScrollView>();
    list.ResetPosition();
    if (target) Util::MoveScrollView(list, *target, false, true);
}
