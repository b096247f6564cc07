#pragma once

#include "tables/reading/TableBase.h"

struct DesignShopData;

// A titled section of products in a tab of the shop. A child is a sale period within a section: the products listed in
// it are sold only between the child's dates.
struct DesignShopCategoryData {
    enum class CategoryType { Normal = 1 };

    int _id = 0;
    int _popupGroup = 0;  // the shop that a menu button opens
    // The tab
    int _group = 0;
    int _order = 0;
    int _name = 0;
    std::vector<int> _showMoney;
    // The section within the tab
    int _subGroup = 0;
    int _subOrder = 0;
    int _subName = 0;
    CategoryType _type{};
    std::vector<int> _value;  // products
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    std::vector<int> _openWorldIdList;  // if not empty, one of these worlds must be active

    std::vector<Row<DesignShopCategoryData>> _childDataList;
    int _childRefCount = 0;  // number of children whose id is derived from this one

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _popupGroup, _group, _order, _name, _showMoney, _subGroup, _subOrder, _subName, _startDate,
                    _endDate, _type, _value);
        f("openWorld", self._openWorldIdList);
    }

    // If `curWorldId` is given, a section limited to certain worlds must include this one.
    bool IsActive(int curWorldId = 0) const;

    std::vector<int> GetShopIds() const;  // without products outside of their sale period
    // Returns the products in the order in which they are shown now, sold-out ones last.
    std::vector<int> GetShopIdList() const;
    std::vector<Row<DesignShopData>> GetShopList() const;  // like GetShopIdList, without unknown ids

    // Returns whether the section sells a product now, considering the sale periods of its children.
    bool HasShopId(int shopId) const;
};

// The tabs of the shop. A `popupGroup` of 0 matches all groups.
class DesignShopCategory : public Table<DesignShopCategoryData> {
public:
    static constexpr int _childPivotNum = 100'000'000;  // children have ids above this

    // Returns one section for each active tab.
    std::vector<Row<Data>> GetActiveCategoryGroup(int popupGroup) const;
    std::vector<Row<Data>> GetActiveCategorySubGroup(int popupGroup, int categoryGroup) const;

    // Return the first active section that sells an item or a product.
    Row<Data> GetActiveCategoryGroupByItemId(int itemId) const;
    Row<Data> GetActiveCategoryGroupByShopId(int shopId) const;

    // Returns the currencies in which a tab's products are paid.
    std::vector<int> GetSellTypeList(int popupGroup, int categoryGroup) const;
    // Returns whether a tab must warn that items are sent by mail, because some products are bought without showing
    // their details. `refundNotice` receives the refund notice of such a product, or 0.
    bool IsPopupWarningLabel(int popupGroup, int categoryGroup, int* refundNotice = nullptr) const;

    // Returns the children that sell a product.
    std::vector<Row<Data>> GetSaleList(int shopId) const;

    void CalcData() override;

protected:
    bool CheckRow(Data& row) override;

    // Returns whether the player can open the tab that contains a section.
    virtual bool IsGetActiveShopPopupButton(const Data&) const { return true; }

private:
    Data* FindParent(const Data& row);  // returns the row itself if it is the first of its section

    std::vector<Row<Data>> _children;
};

// The tabs of the shops that are opened by menu buttons.
class DesignShopPopupCategory : public DesignShopCategory {
protected:
    bool CheckRow(Data&) override { return true; }
    bool IsGetActiveShopPopupButton(const Data& row) const override;
};
