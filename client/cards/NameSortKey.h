#pragma once

#include <string>
#include <string_view>

// Returns the sort key of a name. Keys compared byte by byte put the names in dictionary order, with "a" next to "A"
// and "é" next to "e". Create the key once for each list entry, not in every comparison.
std::string NameSortKey(std::string_view name);
