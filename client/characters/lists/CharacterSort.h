#pragma once

#include <array>
#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "base/Shared.h"
#include "engine/objects/Component.h"

class UIButton;
struct Character;

// The bar above a list of characters: it gathers who is shown, filters them by attribute or nation and sorts them.
class CharacterSort : public Component {
public:
    NESTED_ENUM(Sort, Grade, Name, Fame, Max);
    // The options of the two filters. A value is the id of a row, which gives the option its picture.
    NESTED_ENUM(FilterAttribute, ALL, Fire, Water, Moon, Sun, Heal, Max);
    NESTED_ENUM(FilterNation, ALL, Plains, Coast, Highland, Forest, Isles, Max);
    using Characters = std::vector<Shared<Character>>;
    using ChangeSortDelegate = Callback<void(bool isChangeFilter)>;

    // One of these: the player's characters, all of the book, or all skins. The first list follows in the next frame.
    // Entries of the last two are not the player's: their index is the id of the character's row, or of the skin's.
    void Init(ChangeSortDelegate changeDelegate);
    void InitBookSort(ChangeSortDelegate changeDelegate);
    void InitSkinSort(ChangeSortDelegate changeDelegate);

    void UpdateList();      // as after a change of the filter
    void UpdateViewList();  // as after a change of the order
    const Characters& ViewList() const { return _viewList; }
    int WholeCount() const;  // of a list that lacks nobody

    //   fameFilter="3" levelFilter="10" lockShow="false" partySort="true"
    void Fields(FieldReader& fields) override;

    int64_t _targetIdx = 0;  // always comes first
    bool _mySkin = false;    // only the skins that the player owns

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
    int _filter = 0;  // of the group in use
    Sort _sort = Sort::Grade;
    std::array<bool, 3> _ascending{};
    int _fameFilter = 0, _levelFilter = 0;  // the least that is shown
    bool _lockShow = true, _partySort = false;
};
