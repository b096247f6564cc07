#include "client/characters/lists/CharacterSort.h"

#include <limits>

#include "base/time/GameClock.h"
#include "client/cards/NameSortKey.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/RadioGroup.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/objects/FieldReader.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignSkin.h"

// A character with its sort keys, so that each key is looked up only once.
struct CharacterSort::Entry {
    Shared<Character> character;
    std::tuple<bool, bool, bool> front;  // sorted to the front: the target, the party, new characters
    int fame, grade, level;
    std::string name;
    DateTime skinOpenDate;
};

namespace {

Shared<Character> CatalogueEntry(int idx, int designId) {
    auto entry = MakeShared<Character>();
    entry->_idx = idx;
    entry->_designId = designId;
    entry->_count = 1;
    entry->_equip.assign(DesignCharacterEnchant::_equipSlot, false);
    return entry;
}

template <class Filter, class Table>
void ShowIcons(SceneObject& group) {
    for (auto* option : group.Children()) {
        const int id = static_cast<int>(Util::FindEnumValue<Filter>(option->Name()));
        if (id == 0) continue;
        auto row = TableManager::Get<Table>().GetData(id);
        option->SetActive(bool(row));
        if (!row) continue;
        for (auto icon : {"On/Icon", "Off/Icon"}) Fill::Sprite(*option, icon, row->_sprite);
    }
}

}  // namespace

void CharacterSort::Fields(FieldReader& fields) {
    fields("fameFilter", _fameFilter);
    fields("levelFilter", _levelFilter);
    fields("lockShow", _lockShow);
    fields("partySort", _partySort);
}

void CharacterSort::InitBookSort(ChangeSortDelegate changeDelegate) {
    _kind = Kind::Book;
    for (auto& row : TableManager::Get<DesignCharacter>()._data) {
        if (!row->IsInBook(Util::GetCurrentTime())) continue;
        _customList.push_back(CatalogueEntry(row->_id, row->_id));
        _customList.back()->_isBook = true;
    }
    Init(std::move(changeDelegate));
}

void CharacterSort::InitSkinSort(ChangeSortDelegate changeDelegate) {
    _kind = Kind::Skin;
    for (auto& row : TableManager::Get<DesignSkin>()._data)
        if (row->IsOpen(Util::GetCurrentTime())) _customList.push_back(CatalogueEntry(row->_id, row->_characterId));
    Init(std::move(changeDelegate));
}

void CharacterSort::Init(ChangeSortDelegate changeDelegate) {
    _changeDelegate = std::move(changeDelegate);
    SceneDirector::BuildButtonMessage(Object(), {this, &CharacterSort::Message});
    const bool isCatalogue = _kind != Kind::Owned;
    Fill::Show(Object(), "Sort/StripOfTwo", isCatalogue);
    for (auto name : {"Sort/Grade", "Sort/StripOfThree"}) Fill::Show(Object(), name, !isCatalogue);
    Ascending(Sort::Fame) = isCatalogue;
    ChangeSort(isCatalogue ? Sort::Fame : Sort::Grade);
    InitFilters();
}

void CharacterSort::InitFilters() {
    ShowIcons<FilterAttribute, DesignCharacterAttribute>(Object().Child("FilterAttribute"));
    ShowIcons<FilterNation, DesignCharacterNation>(Object().Child("FilterNation"));
    for (auto group : {"FilterAttribute", "FilterNation"})
        Object().Child(group).Need<RadioGroup>().Init(0, {this, &CharacterSort::SelectFilter});
    ShowFilterGroup();
}

void CharacterSort::Message(UIButton& button) {
    if (button.Name() == "FilterChange") return ChangeFilterGroup();
    const Sort key = Util::FindEnumValue<Sort>(button.Object().Parent()->Parent()->Name());
    Ascending(key) = !Ascending(key);
    ChangeSort(key);
    UpdateViewList();
}

void CharacterSort::ChangeSort(Sort sort) {
    _sort = sort;
    for (Sort key : {Sort::Grade, Sort::Name, Sort::Fame}) {
        SceneObject& faces = Object().Child("Sort").Child(EnumName(key));
        Fill::Face(faces, key == sort);
        for (auto* face : faces.Children()) {
            SceneObject& arrow = face->Child("Button/Arrow");
            arrow.Need<UISprite>().SetMirrored(false, Ascending(key));
            arrow.SetPosition({arrow.Position().x, Ascending(key) ? 1.0f : -1.0f});
        }
    }
}

void CharacterSort::ChangeFilterGroup() {
    _isFilterAttribute = !_isFilterAttribute;
    const bool wasFiltered = std::exchange(_filter, 0) != 0;
    for (auto group : {"FilterAttribute", "FilterNation"})
        Object().Child(group).Need<RadioGroup>().ManualSelectMenu("ALL");
    ShowFilterGroup();
    Object().Need<ClipPlayer>().Play(fmt::format("Ani_{}CharacterSort_{}_In", _kind == Kind::Book ? "Book" : "",
                                                 _isFilterAttribute ? "Attribute" : "Nation"));
    if (wasFiltered) UpdateList();
}

void CharacterSort::ShowFilterGroup() {
    Fill::Show(Object(), "FilterAttribute", _isFilterAttribute);
    Fill::Show(Object(), "FilterNation", !_isFilterAttribute);
    Fill::Show(Object(), "FilterChange/Attribute", _isFilterAttribute);
    Fill::Show(Object(), "FilterChange/Nation", !_isFilterAttribute);
}

void CharacterSort::SelectFilter(const std::string& name) {
    _filter = _isFilterAttribute ? static_cast<int>(Util::FindEnumValue<FilterAttribute>(name))
                                 : static_cast<int>(Util::FindEnumValue<FilterNation>(name));
    UpdateList();
}

void CharacterSort::UpdateList() {
    _isChangeFilter = true;
    UpdateViewList();
}

void CharacterSort::UpdateViewList() {
    std::vector<Entry> entries;
    for (auto& character : _kind == Kind::Owned ? Global::Instance()._inventory._char.GetList() : _customList)
        if (IsShown(*character)) entries.push_back(MakeEntry(character));
    std::ranges::sort(entries, [this](auto& a, auto& b) { return IsBefore(a, b); });

    _viewList.clear();
    for (auto& entry : entries) _viewList.push_back(std::move(entry.character));
    _changeDelegate(std::exchange(_isChangeFilter, false));
}

int CharacterSort::MaxCount() const {
    if (_kind == Kind::Skin) return std::numeric_limits<int>::max();  // more skins may follow, so fill the page
    return TableManager::Get<DesignCharacter>().GetBookCount();
}

bool CharacterSort::IsShown(const Character& character) const {
    const auto row = character.GetDesignCharacter();
    if (!row || row->_fame < _fameFilter || character._level < _levelFilter) return false;
    if (character._isLock && !_lockShow) return false;
    if (_mySkin && !Global::Instance()._skinManager.IsBought(static_cast<int>(character._idx))) return false;
    return _filter == 0 || _filter == (_isFilterAttribute ? row->_attribute : row->_nation);
}

CharacterSort::Entry CharacterSort::MakeEntry(Shared<Character> character) const {
    const Character& hero = *character;
    const auto skin =
        _kind == Kind::Skin ? TableManager::Get<DesignSkin>().GetData(static_cast<int>(hero._idx)) : nullptr;
    return {.character = character,
            .front = {_targetIdx > 0 && hero._idx == _targetIdx,
                      _partySort && PartyManager::Instance().IsPartyList(hero._idx), hero._isNew},
            .fame = hero.GetDesignCharacter()->_fame,
            .grade = hero._grade,
            .level = hero._level,
            .name = NameSortKey(hero.GetName()),
            .skinOpenDate = skin ? skin->_openDate : DateTime::MinValue};
}

// The sort direction applies only to the chosen key. Ties are broken by the higher grade and level, then by name and
// index in ascending order. When sorting by grade, the higher fame also counts. When sorting by name, newer skins come
// first. a and b are swapped where the higher value comes first.
bool CharacterSort::IsBefore(const Entry& a, const Entry& b) const {
    if (a.front != b.front) return a.front > b.front;
    const auto key = _sort == Sort::Grade  ? a.grade <=> b.grade
                     : _sort == Sort::Name ? a.name <=> b.name
                                           : a.fame <=> b.fame;
    if (key != 0) return _ascending.at(static_cast<size_t>(_sort)) ? key < 0 : key > 0;
    if (_sort == Sort::Name && a.skinOpenDate != b.skinOpenDate) return a.skinOpenDate > b.skinOpenDate;

    const bool byFame = _sort == Sort::Grade;
    return std::forward_as_tuple(b.grade, b.level, byFame ? b.fame : 0, a.name, a.character->_idx) <
           std::forward_as_tuple(a.grade, a.level, byFame ? a.fame : 0, b.name, b.character->_idx);
}
