#pragma once

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "engine/objects/Component.h"

class ItemCard;
class ItemSort;
class UIButton;
class UIScrollView;
struct Item;

// The player's ordinary items, six in a row. Only the rows that are seen exist.
class ItemList : public Component {
public:
    using SelectDelegate = Callback<void(UIButton&, Shared<Item>)>;
    using SellInfo = OrderedMap<int, int64_t>;  // how many of each item

    static ItemList& Add(SceneObject& parent, SelectDelegate selectDelegate);

    ItemSort& Sort() const;
    void UpdateList();      // from the top
    void UpdateSortView();  // where it stands
    void ShowTopButton(bool show);

    // With 0 a press only tells the owner; with more than 1, up to that many are chosen at a time.
    void ChangeSelectCount(int count);
    const OrderedMap<int64_t, Shared<Item>>& GetSelectList() const { return _selectList; }
    // Marks what is chosen for sale, and while selling also what nobody buys.
    void SetSellInfo(SellInfo sellInfo, bool isSelling);

private:
    void Init(SelectDelegate selectDelegate);
    void ChangeSortDelegate(bool isChangeFilter);
    void UpdateViewList();
    void FillRow(SceneObject& row, int wrapIndex, int realIndex);
    void FillCard(ItemCard& card, Shared<Item> item);
    void SelectObject(UIButton& button);
    void CheckItem(const Shared<Item>& item);

    SelectDelegate _selectDelegate;
    Ref<UIScrollView> _scrollView;
    Ref<ItemSort> _sort;
    int _selectCount = 0;
    OrderedMap<int64_t, Shared<Item>> _selectList;  // by index
    SellInfo _sellInfo;
    bool _isSelling = false;
};
