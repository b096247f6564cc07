#pragma once

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "engine/objects/Component.h"

class ItemCard;
class ItemSort;
class UIButton;
class UIScrollView;
struct Item;

// Lists the player's ordinary items, six in a row. There are only a few more rows than fit into the view.
class ItemList : public Component {
public:
    using SelectDelegate = Callback<void(UIButton&, Shared<Item>)>;
    using SellInfo = OrderedMap<int, int64_t>;  // count by item id

    static ItemList& Add(SceneObject& parent, SelectDelegate selectDelegate);

    ItemSort& Sort() const;
    void UpdateList();      // reloads the items and scrolls to the top
    void UpdateSortView();  // reloads the items without scrolling
    void ShowTopButton(bool show);

    // Sets how many items can be selected at a time. With 0, a tap only calls the delegate.
    void ChangeSelectCount(int count);
    const OrderedMap<int64_t, Shared<Item>>& GetSelectList() const { return _selectList; }
    // Marks the items chosen for sale and, if isSelling is true, those that can't be sold.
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
    OrderedMap<int64_t, Shared<Item>> _selectList;  // by the item's _idx
    SellInfo _sellInfo;
    bool _isSelling = false;
};
