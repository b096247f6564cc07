#include "tables/RowReader.h"

#include <cstring>

#include "base/Numbers.h"
#include "base/SplitList.h"

namespace {

std::optional<DateHour> ParseHour(std::string_view text) {
    auto time = DateTime::TryParse(text, "HH:mm");
    return time ? std::optional(DateHour{*time}) : std::nullopt;
}

// Entry i of a list that runs beside a longer or equally long one.
template <class T>
const T& Beside(const std::vector<T>& list, size_t i) {
    if (i >= list.size()) throw std::invalid_argument("a list is shorter than the one it belongs to");
    return list[i];
}

}  // namespace

const char* RowReader::Find(const char* column) {
    _column = column;
    if (std::strcmp(_next.name(), column) != 0) {
        auto attribute = _row.attribute(column);
        if (!attribute) return nullptr;
        _next = attribute;
    }
    const char* value = _next.value();
    _next = _next.next_attribute();
    return value;
}

template <class T>
void RowReader::Number(const char* column, T& field) {
    if (const char* text = Find(column)) field = ParseNumber<T>(text);
}

void RowReader::operator()(const char* column, int16_t& field) {
    Number(column, field);
}
void RowReader::operator()(const char* column, int32_t& field) {
    Number(column, field);
}
void RowReader::operator()(const char* column, int64_t& field) {
    Number(column, field);
}
void RowReader::operator()(const char* column, uint8_t& field) {
    Number(column, field);
}

void RowReader::operator()(const char* column, bool& field) {
    int32_t number = field;
    Number(column, number);
    field = number != 0;
}

void RowReader::Flag1(const char* column, bool& field) {
    int32_t number = field;
    Number(column, number);
    field = number == 1;
}

void RowReader::operator()(const char* column, float& field) {
    double number = 1;
    Number(column, number);
    field = static_cast<float>(number);
}

void RowReader::operator()(const char* column, double& field) {
    field = 1;
    Number(column, field);
}

void RowReader::operator()(const char* column, Decimal& field) {
    field = *Decimal::TryParse("1.0");
    Number(column, field);
}

void RowReader::operator()(const char* column, std::string& field) {
    if (const char* text = Find(column)) field = text;
}

void RowReader::operator()(const char* column, std::string_view& field) {
    if (const char* text = Find(column)) field = text;
}

void RowReader::operator()(const char* column, DateTime& field) {
    if (const char* text = Find(column)) field = DateTime::TryParse(text, DateFormat).value_or(field);
}

void RowReader::operator()(const char* column, Color& field) {
    const char* text = Find(column);
    if (!text || !*text) return;
    auto parts = Util::GetSplitList<int32_t>(text);
    field = {Beside(parts, 0) / 255.0f, Beside(parts, 1) / 255.0f, Beside(parts, 2) / 255.0f, 1};
}

template <class T>
void RowReader::operator()(const char* column, std::vector<T>& list) {
    if (const char* text = Find(column)) list = Util::GetSplitList<T>(text);
}

template void RowReader::operator()(const char*, std::vector<std::string>&);
template void RowReader::operator()(const char*, std::vector<int16_t>&);
template void RowReader::operator()(const char*, std::vector<int32_t>&);
template void RowReader::operator()(const char*, std::vector<int64_t>&);
template void RowReader::operator()(const char*, std::vector<float>&);
template void RowReader::operator()(const char*, std::vector<double>&);
template void RowReader::operator()(const char*, std::vector<Decimal>&);

void RowReader::WholeNumbers(const char* column, std::vector<int32_t>& list) {
    if (const char* text = Find(column)) Util::GetSplitList(text, list);
}

void RowReader::Hours(const char* column, std::vector<DateHour>& list, DateHour missing) {
    const char* text = Find(column);
    if (!text) return;
    for (auto& part : Util::GetSplitList<std::string>(text)) list.push_back(ParseHour(part).value_or(missing));
}

void RowReader::Sprite(const char* folder, const char* atlas, const char* image, SpriteData& field) {
    (*this)(folder, field._folder);
    (*this)(atlas, field._atlas);
    (*this)(image, field._image);
}

void RowReader::Template(const char* folder, const char* name, TemplateData& field) {
    (*this)(folder, field._folder);
    (*this)(name, field._template);
}

void RowReader::Texture(const char* folder, const char* name, TextureData& field) {
    (*this)(folder, field._folder);
    (*this)(name, field._texture);
}

void RowReader::Skeleton(const char* folder, const char* data, ResourceData& field) {
    (*this)(folder, field._folder);
    (*this)(data, field._data);
    field._scale = field._uiScale = 1;
}

void RowReader::Skeleton(const char* folder, const char* data, const char* scale, const char* uiScale,
                         ResourceData& field) {
    Skeleton(folder, data, field);
    (*this)(scale, field._scale);
    (*this)(uiScale, field._uiScale);
}

void RowReader::Criteria(const char* type, const char* condition, const char* value, CriteriaData& field) {
    (*this)(type, field._type);
    WholeNumbers(condition, field._conditionList);
    int32_t number = 0;
    (*this)(value, number);
    field._value = number;
}

void RowReader::Functions(const char* id, const char* condition, const char* value,
                          std::vector<ContentsFunctionData>& list, const char* valuePlus) {
    std::vector<int32_t> ids, conditions;
    std::vector<float> values, plus;
    (*this)(id, ids);
    (*this)(condition, conditions);
    (*this)(value, values);
    if (valuePlus) (*this)(valuePlus, plus);
    for (size_t i = 0; i < ids.size(); ++i)
        list.push_back({ids[i], Beside(conditions, i), Beside(values, i), valuePlus ? Beside(plus, i) : 0});
}

void RowReader::Rewards(const char* itemId, const char* count, std::vector<ItemReward>& list) {
    std::vector<int32_t> ids;
    std::vector<int64_t> counts;
    (*this)(itemId, ids);
    (*this)(count, counts);
    for (size_t i = 0; i < ids.size(); ++i) list.push_back({ids[i], Beside(counts, i)});
}

void RowReader::Items(const char* itemId, const char* count, OrderedMap<int, int64_t>& items, ExtraCounts extraCounts) {
    std::vector<int32_t> ids;
    std::vector<int64_t> counts;
    (*this)(itemId, ids);
    (*this)(count, counts);
    if (extraCounts == ExtraCounts::Refused && counts.size() > ids.size())
        throw std::invalid_argument("there are more counts than items");
    for (size_t i = 0; i < ids.size(); ++i)
        if (!items.try_emplace(ids[i], Beside(counts, i)).second)
            throw std::invalid_argument(fmt::format("item {} is there twice", ids[i]));
}

void ReadRows(pugi::xml_node root, const std::function<void(RowReader&)>& read) {
    for (auto row : root) {
        if (row.type() != pugi::node_element) throw std::invalid_argument("something else than a row below the root");
        RowReader reader(row);
        try {
            read(reader);
        } catch (const std::exception& error) {
            auto id = row.first_attribute();
            throw std::invalid_argument(
                fmt::format("row {}=\"{}\", column {}: {}", id.name(), id.value(), reader.Column(), error.what()));
        }
    }
}
