#include "client/items/ItemSort.h"

#include <algorithm>
#include <tuple>
#include "client/cards/NameSortKey.h"
#include "client/frame/widgets/RadioGroup.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/shop/DesignItem.h"

namespace {

// Returns the rarity of the heroes that have the same frame as the item. Without such a frame, the item has the lowest
// rarity.
int RarityOf(const DesignItemData& item) {
    for (auto& fame : TableManager::Get<DesignCharacterFame>()._data)
        if (fame->_fameBgMiniSprite._image == item._background._image) return fame->_id;
    return 1;
}

}  // namespace

void ItemSort::Init(ChangeSortDelegate changeDelegate) {
    _changeDelegate = std::move(changeDelegate);
    SceneDirector::BuildButtonMessage(Object().Child("Sort"), {this, &ItemSort::Message});
    _radioFilter = Object().Child("Filter").Need<RadioGroup>();
    _radioFilter->Init(0, {this, &ItemSort::SelectFilter});
    ShowDirection();
}

void ItemSort::SelectFilter(const std::string& name) {
    _filter = Util::FindEnumValue<Filter>(name);
    UpdateList();
}

void ItemSort::UpdateList() {
    _isChangeFilter = true;
    UpdateViewList();
}

void ItemSort::UpdateViewList() {
    _viewList = Global::Instance()._inventory._item.GetList();
    std::erase_if(_viewList, [this](auto& item) {
        auto row = item->GetDesignItem();
        return _filter != Filter::Normal || !row || row->_type != DesignItemData::Type::Normal;
    });
    SortByItemNormal(_viewList, _ascending);
    _changeDelegate(std::exchange(_isChangeFilter, false));
}

void ItemSort::SortByItemNormal(std::vector<Shared<Item>>& items, bool isAscending) {
    struct Entry {
        Shared<Item> item;
        int rarity;
        std::string name;
    };
    std::vector<Entry> entries;
    for (auto& item : items) entries.push_back({item, RarityOf(*item->GetDesignItem()), NameSortKey(item->GetName())});
    std::ranges::stable_sort(entries, [=](const Entry& a, const Entry& b) {
        if (a.item->_isNew != b.item->_isNew) return a.item->_isNew;
        if (a.rarity != b.rarity) return (a.rarity < b.rarity) == isAscending;
        return std::tie(a.name, a.item->_idx) < std::tie(b.name, b.item->_idx);
    });
    std::ranges::transform(entries, items.begin(), &Entry::item);
}

// There is only one sort key, so its button just reverses the direction.
void ItemSort::Message(UIButton&) {
    _ascending = !_ascending;
    ShowDirection();
    UpdateViewList();
}

void ItemSort::ShowDirection() {
    Object().Child("Sort/Fame/Arrow").Need<UISprite>().SetSprite(_ascending ? "tri-up" : "tri");
}

void ItemSort::FixFilter(Filter filter) {
    _radioFilter->FixMenu(std::string(EnumName(filter)));
}

void ItemSort::ReleaseFixFilter() {
    _radioFilter->ReleaseFixFilter();
}

void ItemSort::ShowFilter(bool show) {
    _radioFilter->Object().SetActive(show);
}
