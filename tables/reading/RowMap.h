#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "tables/reading/Row.h"

// Maps ids to rows and iterates in insertion order. The index stores untyped pointers, so all tables share its code.
template <class Id, class RowData>
class RowMap {
public:
    // Text keys refer to the string in the row.
    using Key = std::conditional_t<std::is_same_v<Id, std::string>, std::string_view, Id>;

    // Returns false and keeps the existing row if the id is already in use.
    bool Add(Key id, const RowData& row) {
        if (!_index.try_emplace(id, &row).second) return false;
        _rows.push_back(&row);
        return true;
    }

    // Returns null if there is no such row.
    Row<RowData> Find(Key id) const {
        auto found = _index.find(id);
        return found != _index.end() ? static_cast<const RowData*>(found->second) : nullptr;
    }

    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }
    size_t size() const { return _rows.size(); }
    bool empty() const { return _rows.empty(); }

    void clear() {
        _rows.clear();
        _index.clear();
    }

private:
    std::vector<Row<RowData>> _rows;
    std::unordered_map<Key, const void*> _index;
};
