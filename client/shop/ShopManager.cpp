#include "client/shop/ShopManager.h"

#include "base/FindValue.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

template <class T>
std::vector<T> All(const OrderedMap<int, T>& map) {
    std::vector<T> all;
    for (auto& entry : map) all.push_back(entry.second);
    return all;
}

}  // namespace

ShopManager& ShopManager::Instance() {
    static ShopManager manager;
    return manager;
}

void ShopManager::Init() {
    *this = {};
}

void ShopManager::SetShopRecordList(const std::vector<ShopRecord>& records) {
    for (auto& record : records) SetShopRecord(record);
}

void ShopManager::SetShopRecord(const ShopRecord& record) {
    if (record._shopId > 0) _recordList[record._shopId] = record;
}

void ShopManager::SetShopMonthlyList(const std::vector<ShopMonthly>& packages) {
    for (auto& package : packages) SetShopMonthly(package);
}

// The server's end time is the first day without the package. Stores the second before that day, which players see as
// the end.
void ShopManager::SetShopMonthly(ShopMonthly package) {
    if (package._shopId <= 0) return;
    package._endTime = std::max(package._endTime, DateTime::UnixEpoch).Date().AddSeconds(-1);
    const auto product = TableManager::Get<DesignShop>().GetData(package._shopId);
    if (product && product->_noAutoAds) _noAutoAdsEndTime = std::max(_noAutoAdsEndTime, package._endTime);
    _monthlyList[package._shopId] = package;
}

const ShopRecord* ShopManager::GetShopRecord(int shopId) const {
    return Util::FindValue(_recordList, shopId);
}

const ShopMonthly* ShopManager::GetShopMonthly(int shopId) const {
    return Util::FindValue(_monthlyList, shopId);
}

const ShopMonthly* ShopManager::GetRunningMonthly(int shopId) const {
    auto* package = GetShopMonthly(shopId);
    return package && !package->IsEndForRewardDouble() ? package : nullptr;
}

std::vector<ShopRecord> ShopManager::GetShopRecordList() const {
    return All(_recordList);
}

std::vector<ShopMonthly> ShopManager::GetShopMonthlyList() const {
    return All(_monthlyList);
}

int ShopManager::GetCount(int shopId) const {
    auto* record = GetShopRecord(shopId);
    return record ? record->Count() : 0;
}

bool ShopManager::IsSoldOut(int shopId) const {
    const auto product = TableManager::Get<DesignShop>().GetData(shopId);
    return product && product->IsSoldOut();
}

bool ShopManager::IsNoAds() const {
    return Global::Instance()._gameData.IsClientSave(ClientSave::NoAds);
}

bool ShopManager::IsNoAutoAds() const {
    return Util::GetCurrentTime() < _noAutoAdsEndTime ||
           Global::Instance()._gameData.IsClientSave(ClientSave::NoAutoAds) || IsNoAds();
}

int ShopManager::GetOrder(int shopCategoryId, int shopId) {
    const auto section = TableManager::Get<DesignShopCategory>().GetData(shopCategoryId);
    if (!section) return 0;
    const auto found = std::ranges::find(section->_value, shopId);
    return found != section->_value.end() ? static_cast<int>(found - section->_value.begin()) + 1 : 0;
}
