#pragma once

#include <string_view>
#include <tuple>
#include <utility>
#include <vector>

#include "tables/reading/RowReader.h"

// Lists of whole records in one row, written as parallel lists with commas.
namespace RowLists {

// A part that cannot be read counts as `missing`, and so does a column that is not there.
std::vector<DateTime> Dates(RowReader& row, const char* column, DateTime missing);
std::vector<DateHour> Hours(RowReader& row, const char* column, DateHour missing);
std::vector<DateHour> Hours(std::string_view list, DateHour missing);  // "10:00,20:00"

// One for each name. A single folder or atlas serves them all.
std::vector<SpriteData> Sprites(RowReader& row, const char* folder, const char* atlas, const char* image);
std::vector<TemplateData> Templates(RowReader& row, const char* folder, const char* name);
std::vector<TextureData> Textures(RowReader& row, const char* folder, const char* name);

// With one condition each; none at all unless the three lists are equally long.
std::vector<CriteriaData> Criteria(RowReader& row, const char* type, const char* condition, const char* value);

// The first list counts; another that is shorter throws.
std::vector<std::pair<int, int>> Pairs(RowReader& row, const char* first, const char* second);
std::vector<std::tuple<int, int, int64_t>> Triples(RowReader& row, const char* first, const char* second,
                                                   const char* third);

// Entry i of a list that runs beside a longer or equally long one.
template <class T>
const T& Beside(const std::vector<T>& list, size_t i) {
    if (i >= list.size()) throw std::invalid_argument("a list is shorter than the one it belongs to");
    return list[i];
}

}  // namespace RowLists
