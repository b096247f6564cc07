#pragma once

#include <vector>
#include "base/EnumNames.h"
#include "base/Shared.h"
#include "engine/objects/Component.h"

class RadioGroup;
class UIButton;
struct Item;

// The bar above the list of items. It makes the list that is shown.
class ItemSort : public Component {
public:
    NESTED_ENUM(Filter, Normal, Max);
    using ChangeSortDelegate = Callback<void(bool isChangeFilter)>;

    void Init(ChangeSortDelegate changeDelegate);  // the first list comes a frame later
    const std::vector<Shared<Item>>& ViewList() const { return _viewList; }
    void UpdateList();  // as if the filter had been chosen again
    void UpdateViewList();

    void FixFilter(Filter filter);
    void ReleaseFixFilter();
    void ShowFilter(bool show);

    // What is new comes first, then by rarity, name and index. The direction turns the rarity.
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
