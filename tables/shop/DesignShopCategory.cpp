#include "tables/shop/DesignShopCategory.h"

#include "base/Contains.h"
#include "base/time/GameClock.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopPopupButton.h"

namespace {

bool IsOf(const DesignShopCategoryData& row, int popupGroup) {
    return popupGroup <= 0 || row._popupGroup == popupGroup;
}

}  // namespace

bool DesignShopCategoryData::IsActive(int curWorldId) const {
    auto isOpen = [&](int worldId) {
        return (curWorldId <= 0 || worldId == curWorldId) && PlayerFacts::Get().IsWorldActive(worldId);
    };
    if (!_openWorldIdList.empty() && std::ranges::none_of(_openWorldIdList, isOpen)) return false;
    auto now = Util::GetCurrentTime();
    return _startDate <= now && now <= _endDate;
}

std::vector<int> DesignShopCategoryData::GetShopIds() const {
    auto ids = _value;
    std::erase_if(ids, [this](int id) { return !HasShopId(id); });
    return ids;
}

std::vector<int> DesignShopCategoryData::GetShopIdList() const {
    auto& shops = TableManager::Get<DesignShop>();
    auto now = Util::GetCurrentTime();
    auto ids = GetShopIds();
    std::erase_if(ids, [&](int id) {
        auto shop = shops.GetData(id);
        return shop && !shop->IsShow(now);
    });
    return DesignShop::SoldOutLast(std::move(ids));
}

std::vector<Row<DesignShopData>> DesignShopCategoryData::GetShopList() const {
    std::vector<Row<DesignShopData>> shops;
    for (int id : GetShopIdList())
        if (auto shop = TableManager::Get<DesignShop>().GetData(id)) shops.push_back(shop);
    return shops;
}

bool DesignShopCategoryData::HasShopId(int shopId) const {
    if (!Util::Contains(_value, shopId)) return false;
    bool isForSale = true;
    for (auto& child : _childDataList) {
        if (!Util::Contains(child->_value, shopId)) continue;
        if (child->IsActive()) return true;
        isForSale = false;
    }
    return isForSale;
}

std::vector<Row<DesignShopCategoryData>> DesignShopCategory::GetActiveCategoryGroup(int popupGroup) const {
    std::vector<Row<Data>> tabs;
    for (auto& row : _data) {
        auto isTaken = [&](auto& tab) { return tab->_group == row->_group; };
        if (IsOf(*row, popupGroup) && std::ranges::none_of(tabs, isTaken) && row->IsActive()) tabs.push_back(row);
    }
    std::ranges::stable_sort(tabs, {}, [](auto& row) { return row->_order; });
    return tabs;
}

std::vector<Row<DesignShopCategoryData>> DesignShopCategory::GetActiveCategorySubGroup(int popupGroup,
                                                                                       int categoryGroup) const {
    std::vector<Row<Data>> sections;
    for (auto& row : _data)
        if (IsOf(*row, popupGroup) && row->_group == categoryGroup && row->IsActive()) sections.push_back(row);
    std::ranges::stable_sort(sections, {}, [](auto& row) { return row->_subOrder; });
    return sections;
}

Row<DesignShopCategoryData> DesignShopCategory::GetActiveCategoryGroupByItemId(int itemId) const {
    auto sellsItem = [&](auto& shop) { return Util::Contains(shop->_itemType, itemId); };
    for (auto& row : _data)
        if (row->IsActive() && std::ranges::any_of(row->GetShopList(), sellsItem) && IsGetActiveShopPopupButton(*row))
            return row;
    return nullptr;
}

Row<DesignShopCategoryData> DesignShopCategory::GetActiveCategoryGroupByShopId(int shopId) const {
    auto shop = TableManager::Get<DesignShop>().GetData(shopId);
    if (!shop || !shop->IsShow(Util::GetCurrentTime())) return nullptr;
    for (auto& row : _data)
        if (row->HasShopId(shopId) && row->IsActive()) return row;
    return nullptr;
}

std::vector<int> DesignShopCategory::GetSellTypeList(int popupGroup, int categoryGroup) const {
    std::vector<int> types;
    for (auto& row : _data) {
        if (!IsOf(*row, popupGroup) || row->_group != categoryGroup) continue;
        for (auto& shop : row->GetShopList())
            if (!Util::Contains(types, shop->_sellType)) types.push_back(shop->_sellType);
    }
    return types;
}

bool DesignShopCategory::IsPopupWarningLabel(int popupGroup, int categoryGroup, int* refundNotice) const {
    bool isStorage = false;
    int refund = 0;
    for (auto& row : GetActiveCategorySubGroup(popupGroup, categoryGroup)) {
        if (isStorage && refund > 0) break;
        for (auto& shop : row->GetShopList()) {
            if (shop->_functionType == DesignShopData::FunctionType::Montyly || shop->_noDetail != 1) continue;
            isStorage |= shop->IsStorageWarningLabel();
            refund = shop->_refundNotice;
        }
    }
    if (refundNotice) *refundNotice = refund;
    return isStorage;
}

std::vector<Row<DesignShopCategoryData>> DesignShopCategory::GetSaleList(int shopId) const {
    auto sales = _children;
    std::erase_if(sales, [&](auto& child) { return !Util::Contains(child->_value, shopId); });
    return sales;
}

void DesignShopCategory::CalcData() {
    Table::CalcData();
    std::erase_if(_data, [](auto& row) { return row->_id > _childPivotNum; });
    for (auto& row : _rows) {
        Data* parent = row._id > _childPivotNum ? FindParent(row) : nullptr;
        if (!parent) continue;
        parent->_childDataList.push_back(&row);
        _children.push_back(&row);
    }
}

bool DesignShopCategory::CheckRow(Data& row) {
    if (row._id > _childPivotNum)
        throw std::invalid_argument(fmt::format("DesignShopCategory::LoadXML(), Temp._id > {}", _childPivotNum));
    if (row._group <= 0 || row._subGroup <= 0) return false;
    // A row without an id becomes a child if its section already exists.
    if (row._id > 0) return true;
    if (auto parent = FindParent(row); parent != &row)
        row._id = _childPivotNum + parent->_id + ++parent->_childRefCount;
    return true;
}

DesignShopCategoryData* DesignShopCategory::FindParent(const Data& row) {
    for (auto& other : _rows)
        if (other._id <= _childPivotNum && other._group == row._group && other._subGroup == row._subGroup)
            return &other;
    return nullptr;
}

bool DesignShopPopupCategory::IsGetActiveShopPopupButton(const Data& row) const {
    return static_cast<bool>(TableManager::Get<DesignShopPopupButton>().GetActiveData(row));
}

MAKE_TABLE(DesignShopCategory)
MAKE_TABLE(DesignShopPopupCategory)
