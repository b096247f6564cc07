#pragma once

#include <algorithm>
#include <cstdint>
#include <type_traits>
#include <vector>

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "protocol/owned/ItemMoney.h"

// All objects of one type that the player owns, in the order in which they arrived. Characters are keyed by the
// server's index, items and currencies by their row id. Windows may still be showing an object that was replaced.
template <class T>
class Inven {
public:
    // Whether the server's whole list has arrived.
    bool IsLoaded() const { return _isLoaded; }
    void SetLoaded() { _isLoaded = true; }

    int Count() const { return static_cast<int>(_list.size()); }
    Shared<T> Get(int64_t idx) const {
        auto found = _list.find(idx);
        return found == _list.end() ? nullptr : found->second;
    }
    std::vector<Shared<T>> GetList() const {
        return GetListIf([](const T&) { return true; });
    }
    std::vector<Shared<T>> GetList(int designId) const {
        return GetListIf([=](const T& object) { return object._designId == designId; });
    }
    bool ExistItem(int designId) const {
        return std::ranges::any_of(_list, [=](auto& entry) { return entry.second->_designId == designId; });
    }

    // Replaces the old object. An object with a count of 0 is removed, unless it is a currency.
    void Add(int64_t idx, Shared<T> data) {
        if (std::is_same_v<T, ItemMoney> || data->_count > 0) {
            _list[idx] = std::move(data);
        } else {
            _list.erase(idx);
        }
    }
    void Remove(int64_t idx) { _list.erase(idx); }
    void Clear() {
        _isLoaded = false;
        _list.clear();
    }

    // The "new" marks.
    bool CheckNew() const {
        return std::ranges::any_of(_list, [](auto& entry) { return entry.second->_isNew; });
    }
    void ClearNew() {
        for (auto& entry : _list) entry.second->_isNew = false;
    }

protected:
    template <class Test>
    std::vector<Shared<T>> GetListIf(Test test) const {
        std::vector<Shared<T>> list;
        for (auto& entry : _list)
            if (test(*entry.second)) list.push_back(entry.second);
        return list;
    }

    OrderedMap<int64_t, Shared<T>> _list;

private:
    bool _isLoaded = false;
};
