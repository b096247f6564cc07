#include "tables/reading/RowLists.h"

#include "base/text/SplitList.h"

namespace RowLists {
namespace {

using Texts = std::vector<std::string>;

constexpr std::string_view unreadable = "?";

template <class T>
std::vector<T> List(RowReader& row, const char* column, std::vector<T> missing = {}) {
    row(column, missing);
    return missing;
}

const std::string& SingleOrAt(const Texts& list, size_t i) {
    return CheckedAt(list, list.size() == 1 ? 0 : i);
}

template <class Record>
std::vector<Record> InFolders(RowReader& row, const char* folder, const char* name) {
    const Texts folders = List<std::string>(row, folder), names = List<std::string>(row, name);
    std::vector<Record> records;
    for (size_t i = 0; i < names.size(); ++i) records.push_back({SingleOrAt(folders, i), names[i]});
    return records;
}

}  // namespace

std::vector<DateTime> Dates(RowReader& row, const char* column, DateTime missing) {
    std::vector<DateTime> dates;
    for (auto& part : List(row, column, Texts{std::string(unreadable)}))
        dates.push_back(DateTime::TryParse(part, RowReader::dateFormat).value_or(missing));
    return dates;
}

std::vector<DateHour> Hours(RowReader& row, const char* column, DateHour missing) {
    std::string_view list = unreadable;
    row(column, list);
    return Hours(list, missing);
}

std::vector<DateHour> Hours(std::string_view list, DateHour missing) {
    std::vector<DateHour> hours;
    for (auto& part : Util::GetSplitList<std::string>(list)) {
        auto time = DateTime::TryParse(part, "HH:mm");
        hours.push_back(time ? DateHour{*time} : missing);
    }
    return hours;
}

std::vector<SpriteData> Sprites(RowReader& row, const char* folder, const char* atlas, const char* image) {
    const Texts folders = List<std::string>(row, folder), atlases = List<std::string>(row, atlas);
    std::vector<SpriteData> sprites;
    for (auto& name : List<std::string>(row, image))
        sprites.push_back({SingleOrAt(folders, sprites.size()), SingleOrAt(atlases, sprites.size()), name});
    return sprites;
}

std::vector<TemplateData> Templates(RowReader& row, const char* folder, const char* name) {
    return InFolders<TemplateData>(row, folder, name);
}

std::vector<TextureData> Textures(RowReader& row, const char* folder, const char* name) {
    return InFolders<TextureData>(row, folder, name);
}

std::vector<CriteriaData> Criteria(RowReader& row, const char* type, const char* condition, const char* value) {
    const auto types = List<int>(row, type), conditions = List<int>(row, condition), values = List<int>(row, value);
    if (conditions.size() != types.size() || values.size() != types.size()) return {};
    std::vector<CriteriaData> criteria;
    for (size_t i = 0; i < types.size(); ++i) criteria.push_back({types[i], {conditions[i]}, values[i]});
    return criteria;
}

std::vector<std::pair<int, int>> Pairs(RowReader& row, const char* first, const char* second) {
    const auto firsts = List<int>(row, first), seconds = List<int>(row, second);
    std::vector<std::pair<int, int>> pairs;
    for (size_t i = 0; i < firsts.size(); ++i) pairs.emplace_back(firsts[i], CheckedAt(seconds, i));
    return pairs;
}

std::vector<std::tuple<int, int, int64_t>> Triples(RowReader& row, const char* first, const char* second,
                                                   const char* third) {
    const auto pairs = Pairs(row, first, second);
    const auto thirds = List<int64_t>(row, third);
    std::vector<std::tuple<int, int, int64_t>> triples;
    for (size_t i = 0; i < pairs.size(); ++i)
        triples.emplace_back(pairs[i].first, pairs[i].second, CheckedAt(thirds, i));
    return triples;
}

}  // namespace RowLists
