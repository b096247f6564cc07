#pragma once

#include <array>
#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "base/Shared.h"
#include "engine/objects/Component.h"

class UIButton;
struct Character;

// The bar above a list of characters. Collects the entries, filters them by attribute or nation, and sorts them.
class CharacterSort : public Component {
public:
    NESTED_ENUM(Sort, Grade, Name, Fame, Max);
    // The options of the two filters. From 1 on, each value is the id of a table row, which holds the option's icon.
    NESTED_ENUM(FilterAttribute, ALL, Fire, Water, Moon, Sun, Heal, Max);
    NESTED_ENUM(FilterNation, ALL, Plains, Coast, Highland, Forest, Isles, Max);
    using Characters = std::vector<Shared<Character>>;
    using ChangeSortDelegate = Callback<void(bool isChangeFilter)>;

    // Call one of the Init functions. The first list is ready in the next frame.
    void Init(ChangeSortDelegate changeDelegate);          // the player's characters
    void InitBookSort(ChangeSortDelegate changeDelegate);  // every character of the book; _idx is the table row's id
    void InitSkinSort(ChangeSortDelegate changeDelegate);  // every skin; _idx is the table row's id

    void UpdateList();      // reloads the entries; the view returns to the top
    void UpdateViewList();  // reloads the entries; the view doesn't move
    const Characters& ViewList() const { return _viewList; }
    int MaxCount() const;  // number of entries if the player had every character; unlimited for skins

    // Attributes in templates, for example:
    //   fameFilter="3" levelFilter="10" lockShow="false" partySort="true"
    void Fields(FieldReader& fields) override;

    int64_t _targetIdx = 0;  // _idx of the entry that always comes first
    bool _mySkin = false;    // shows only the skins that the player owns

private:
    enum class Kind { Owned, Book, Skin };
    struct Entry;

    void InitFilters();
    void Message(UIButton& button);
    void ChangeSort(Sort sort);
    void ChangeFilterGroup();
    void ShowFilterGroup();
    void SelectFilter(const std::string& name);
    bool IsShown(const Character& character) const;
    Entry MakeEntry(Shared<Character> character) const;
    bool IsBefore(const Entry& a, const Entry& b) const;
    bool& Ascending(Sort sort) { return _ascending.at(static_cast<size_t>(sort)); }

    ChangeSortDelegate _changeDelegate;
    Kind _kind = Kind::Owned;
    Characters _customList, _viewList;
    bool _isFilterAttribute = true, _isChangeFilter = true;
    int _filter = 0;  // id selected in the visible filter group, or 0
    Sort _sort = Sort::Grade;
    std::array<bool, 3> _ascending{};
    int _fameFilter = 0, _levelFilter = 0;  // lowest fame and level to show
    bool _lockShow = true, _partySort = false;
};
