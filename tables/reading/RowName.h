#pragma once

#include "base/Log.h"
#include "tables/TableManager.h"

// Returns the name of a row in the player's language. A missing row is logged and has an empty name.
template <class Table>
std::string_view RowName(int id) {
    if (auto row = TableManager::Get<Table>().GetData(id)) return TableManager::String(row->_name);
    Log::Normal(fmt::format("null == data ({})", id));
    return {};
}
