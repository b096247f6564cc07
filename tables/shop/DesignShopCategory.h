#pragma once

#include "tables/reading/TableBase.h"

struct DesignShopData;

// A titled section of products in a tab of the shop. A child is a time of sale within a section: what it names is sold
// there between the child's dates only.
struct DesignShopCategoryData {
    enum class CategoryType { Normal = 1 };

    int _id = 0;
    int _popupGroup = 0;  // of a shop that a button of the menu opens
    // The tab
    int _group = 0;
    int _order = 0;
    int _name = 0;
    std::vector<int> _showMoney;
    // The section in it
    int _subGroup = 0;
    int _subOrder = 0;
    int _subName = 0;
    CategoryType _type{};
    std::vector<int> _value;  // products
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    std::vector<int> _openWorldIdList;  // of which one must be active, if there are any

    std::vector<Row<DesignShopCategoryData>> _childDataList;
    int _childRefCount = 0;  // children that took their id from it

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _popupGroup, _group, _order, _name, _showMoney, _subGroup, _subOrder, _subName, _startDate,
                    _endDate, _type, _value);
        f("openWorld", self._openWorldIdList);
    }

    // With a world, a section that is for certain worlds must be for that one.
    bool IsActive(int curWorldId = 0) const;

    std::vector<int> GetShopIds() const;  // those that its children don't hold back
    // Its products as they are shown now: sold-out ones last.
    std::vector<int> GetShopIdList() const;
    std::vector<Row<DesignShopData>> GetShopList() const;  // those that have a row

    // Whether it has that product now, as far as its children say.
    bool HasShopId(int shopId) const;
};

// The shop's tabs. A popup group of 0 stands for any.
class DesignShopCategory : public Table<DesignShopCategoryData> {
public:
    static constexpr int _childPivotNum = 100'000'000;  // the ids of children lie above

    // One section stands for each tab that is active.
    std::vector<Row<Data>> GetActiveCategoryGroup(int popupGroup) const;
    std::vector<Row<Data>> GetActiveCategorySubGroup(int popupGroup, int categoryGroup) const;

    // The first active section that sells an item, or a product.
    Row<Data> GetActiveCategoryGroupByItemId(int itemId) const;
    Row<Data> GetActiveCategoryGroupByShopId(int shopId) const;

    // What a tab's products are paid with.
    std::vector<int> GetSellTypeList(int popupGroup, int categoryGroup) const;
    // Whether a tab must warn that something comes by mail, as no details are shown that would. The notice on refunds
    // is that of the last such product, 0 for none.
    bool IsPopupWarningLabel(int popupGroup, int categoryGroup, int* refundNotice = nullptr) const;

    // The children that sell a product.
    std::vector<Row<Data>> GetSaleList(int shopId) const;

    void CalcData() override;

protected:
    bool CheckRow(Data& row) override;

    // Whether the player can open the tab that a section stands in.
    virtual bool IsGetActiveShopPopupButton(const Data&) const { return true; }

private:
    Data* FindParent(const Data& row);  // the row itself when it is the first of its section

    std::vector<Row<Data>> _children;
};

// The tabs of the shops that buttons of the menu open.
class DesignShopPopupCategory : public DesignShopCategory {
protected:
    bool CheckRow(Data&) override { return true; }
    bool IsGetActiveShopPopupButton(const Data& row) const override;
};
