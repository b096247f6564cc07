#include "tables/shop/DesignShop.h"

#include <numeric>

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignSkin.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

std::vector<Row<DesignShopCategoryData>> GetSaleList(int shopId) {
    auto sales = TableManager::Get<DesignShopCategory>().GetSaleList(shopId);
    auto more = TableManager::Get<DesignShopPopupCategory>().GetSaleList(shopId);
    sales.insert(sales.end(), more.begin(), more.end());
    return sales;
}

}  // namespace

bool DesignShopData::IsSoldOut() const {
    return IsIncludedInPurchase() || (IsLimit() && PlayerFacts::Get().PurchaseCount(_id) >= _limitedCount);
}

// A monthly package is never part of another product, because it offers more than freedom from advertisements.
bool DesignShopData::IsIncludedInPurchase() const {
    if (!_noAutoAds || _functionType == FunctionType::Montyly) return false;
    const auto noAdsAtAll = TableManager::Get<DesignShop>()._noAdsShop;
    return noAdsAtAll && PlayerFacts::Get().PurchaseCount(noAdsAtAll->_id) > 0;
}

std::string DesignShopData::GetShopItemName() const {
    std::string name(TableManager::String(_name));
    auto item = _itemType.empty() ? nullptr : TableManager::Get<DesignItem>().GetData(_itemType[0]);
    if (_functionType == FunctionType::Montyly || !item) return name;
    auto count = std::accumulate(_itemValue.begin(), _itemValue.end(), int64_t(0));
    return FormatText(name, TableManager::String(item->_name), count);
}

int DesignShopData::GetIAPId(DesignShopIAPData::eMarketType market) const {
    using Market = DesignShopIAPData::eMarketType;
    switch (market) {
        case Market::Google: return _androidProductId;
        case Market::Apple: return _iosProductId;
        case Market::OneStore: return _oneStoreProductId;
        default: return 0;
    }
}

Row<DesignShopIAPData> DesignShopData::GetIAP(DesignShopIAPData::eMarketType market) const {
    return TableManager::Get<DesignShopIAP>().GetData(GetIAPId(market));
}

bool DesignShopData::IsActive() const {
    return DesignSkin::GetActiveByShopId(_id) ||
           TableManager::Get<DesignShopCategory>().GetActiveCategoryGroupByShopId(_id) ||
           TableManager::Get<DesignShopPopupCategory>().GetActiveCategoryGroupByShopId(_id);
}

bool DesignShopData::IsShow(DateTime now) const {
    return showType != ShowType::AccountCreate || (now - PlayerFacts::Get().CreateTime()).TotalDays() < showCondition;
}

bool DesignShopData::IsSpecificSaleDate() const {
    return !GetSaleList(_id).empty();
}

Row<DesignShopCategoryData> DesignShopData::GetActiveSpecificSaleDate() const {
    auto now = Util::GetCurrentTime();
    for (auto& sale : GetSaleList(_id))
        if (sale->_startDate <= now && now <= sale->_endDate) return sale;
    return nullptr;
}

std::vector<int> DesignShop::SoldOutLast(std::vector<int> shopIds) {
    std::stable_partition(shopIds.begin(), shopIds.end(), [](int id) {
        auto shop = TableManager::Get<DesignShop>().GetData(id);
        return !shop || !shop->IsSoldOut();
    });
    return shopIds;
}

Row<DesignShopData> DesignShop::FindProduct(std::string_view productId) const {
    for (auto& row : _dicData)
        if (row->GetProductId() == productId) return row;
    return nullptr;
}

bool DesignShop::CheckRow(Data& row) {
    row._limitedType = std::max(row._limitedType, Data::LimitedType::None);
    return true;
}

void DesignShop::CalcRow(Data& row) {
    CalcRepeatedRow(row);  // passes are collected from every row, even a repeated one
    if (row._noAds) _noAdsShop = &row;
    if (row._stepGroup <= 0) return;
    auto& steps = _dicStepUpData[row._stepGroup];
    if (row._step > 0)
        steps[row._step] = &row;
    else
        Log::Format("Invalid StepUp ShopData(Id:{0}, limitedType:{1}, stepGroup:{2}, step:{3})",
                    {row._id, EnumName(row._limitedType), row._stepGroup, row._step});
}

void DesignShop::CalcRepeatedRow(Data& row) {
    if (row._functionType == Data::FunctionType::SpecialMissionPremium)
        _dicDataForSpecialMission[row._functionValue] = &row;
}

MAKE_TABLE(DesignShop)
