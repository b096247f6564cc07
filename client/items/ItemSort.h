#pragma once

#include <vector>
#include "base/EnumNames.h"
#include "base/Shared.h"
#include "engine/objects/Component.h"

class RadioGroup;
class UIButton;
struct Item;

// The bar above the list of items. Filters and sorts the items for the list.
class ItemSort : public Component {
public:
    NESTED_ENUM(Filter, Normal, Max);
    using ChangeSortDelegate = Callback<void(bool isChangeFilter)>;

    void Init(ChangeSortDelegate changeDelegate);  // the first list is ready a frame later
    const std::vector<Shared<Item>>& ViewList() const { return _viewList; }
    void UpdateList();      // reloads the items; the view returns to the top
    void UpdateViewList();  // reloads the items; the view doesn't move

    void FixFilter(Filter filter);
    void ReleaseFixFilter();
    void ShowFilter(bool show);

    // New items come first. Both groups are sorted by rarity, in the given direction, then by name and index.
    static void SortByItemNormal(std::vector<Shared<Item>>& items, bool isAscending);

private:
    void SelectFilter(const std::string& name);
    void Message(UIButton& button);
    void ShowDirection();

    ChangeSortDelegate _changeDelegate;
    std::vector<Shared<Item>> _viewList;
    Ref<RadioGroup> _radioFilter;
    Filter _filter = Filter::Normal;
    bool _ascending = false;
    bool _isChangeFilter = true;
};
