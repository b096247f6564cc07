#pragma once

#include <string>
#include <string_view>

// What a name is sorted by: these compare byte by byte as a dictionary would put the names, with "a" beside "A" and "é"
// beside "e". Make it once for each entry of a list.
std::string NameOrder(std::string_view name);
