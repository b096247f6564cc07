#pragma once

#include <string_view>
#include <tuple>
#include <utility>
#include <vector>

#include "tables/reading/RowReader.h"

// Read lists of records from one row. Each field of the records has its own column, which is a comma-separated list.
namespace RowLists {

// Entries that can't be parsed become `missing`. If the column doesn't exist, the list has one such entry.
std::vector<DateTime> Dates(RowReader& row, const char* column, DateTime missing);
std::vector<DateHour> Hours(RowReader& row, const char* column, DateHour missing);
std::vector<DateHour> Hours(std::string_view list, DateHour missing);  // "10:00,20:00"

// Return one record per name. A single folder or atlas applies to all of them.
std::vector<SpriteData> Sprites(RowReader& row, const char* folder, const char* atlas, const char* image);
std::vector<TemplateData> Templates(RowReader& row, const char* folder, const char* name);
std::vector<TextureData> Textures(RowReader& row, const char* folder, const char* name);

// Each goal has one condition. Returns an empty list unless all three columns have the same length.
std::vector<CriteriaData> Criteria(RowReader& row, const char* type, const char* condition, const char* value);

// Return as many entries as the first column has. Throw if another column is shorter.
std::vector<std::pair<int, int>> Pairs(RowReader& row, const char* first, const char* second);
std::vector<std::tuple<int, int, int64_t>> Triples(RowReader& row, const char* first, const char* second,
                                                   const char* third);

// Returns entry i of a parallel list. Throws if the list is too short.
template <class T>
const T& CheckedAt(const std::vector<T>& list, size_t i) {
    if (i >= list.size()) throw std::invalid_argument("a list is shorter than the one it belongs to");
    return list[i];
}

}  // namespace RowLists
