#include "tables/reading/RowReader.h"

#include <fmt/format.h>

#include <sstream>

#include "base/numbers/Numbers.h"
#include "base/text/SplitList.h"
#include "tables/reading/RowLists.h"

using RowLists::CheckedAt;

std::optional<std::string_view> RowReader::Find(const char* column) {
    _column = column;
    auto attribute = _row.attribute(column, _next);
    return attribute ? std::optional<std::string_view>(attribute.value()) : std::nullopt;
}

template <class T>
void RowReader::Number(const char* column, T& field) {
    if (auto text = Find(column)) field = ParseNumber<T>(*text);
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
    if (auto text = Find(column)) field = *text;
}

void RowReader::operator()(const char* column, std::string_view& field) {
    if (auto text = Find(column)) field = *text;
}

void RowReader::operator()(const char* column, DateTime& field) {
    if (auto text = Find(column)) field = DateTime::TryParse(*text, dateFormat).value_or(field);
}

void RowReader::operator()(const char* column, Color& field) {
    auto text = Find(column);
    if (!text || text->empty()) return;
    auto parts = Util::GetSplitList<int32_t>(*text);
    field = Util::GetColor(CheckedAt(parts, 0), CheckedAt(parts, 1), CheckedAt(parts, 2));
}

template <class T>
void RowReader::operator()(const char* column, std::vector<T>& list) {
    if (auto text = Find(column)) list = Util::GetSplitList<T>(*text);
}

template void RowReader::operator()(const char*, std::vector<std::string>&);
template void RowReader::operator()(const char*, std::vector<int16_t>&);
template void RowReader::operator()(const char*, std::vector<int32_t>&);
template void RowReader::operator()(const char*, std::vector<int64_t>&);
template void RowReader::operator()(const char*, std::vector<float>&);
template void RowReader::operator()(const char*, std::vector<double>&);
template void RowReader::operator()(const char*, std::vector<Decimal>&);

void RowReader::WholeNumbers(const char* column, std::vector<int32_t>& list) {
    if (auto text = Find(column)) Util::GetSplitList(*text, list);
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
        list.push_back({ids[i], CheckedAt(conditions, i), CheckedAt(values, i), valuePlus ? CheckedAt(plus, i) : 0});
}

void RowReader::Items(const char* itemId, const char* count, OrderedMap<int, int64_t>& items, ExtraCounts extraCounts) {
    std::vector<int32_t> ids;
    std::vector<int64_t> counts;
    (*this)(itemId, ids);
    (*this)(count, counts);
    if (extraCounts == ExtraCounts::Refused && counts.size() > ids.size())
        throw std::invalid_argument("there are more counts than items");
    for (size_t i = 0; i < ids.size(); ++i)
        if (!items.try_emplace(ids[i], CheckedAt(counts, i)).second)
            throw std::invalid_argument(fmt::format("item {} is listed twice", ids[i]));
}

size_t CountElements(std::string_view xml) {
    size_t count = 0;
    for (auto at = xml.find('<'); at != xml.npos; at = xml.find('<', at + 1)) ++count;
    return count;
}

void ReadRows(std::string& xml, const std::function<void(RowReader&)>& read) {
    pugi::xml_document document;
    const auto parsed = document.load_buffer_inplace(xml.data(), xml.size(), pugi::parse_escapes);
    if (!parsed) throw std::invalid_argument(fmt::format("{} at byte {}", parsed.description(), parsed.offset));
    // If the XML isn't UTF-8, the texts are in a converted copy that is destroyed with the document, although rows may
    // still refer to them. So convert the XML itself and parse it again.
    if (parsed.encoding != pugi::encoding_utf8) {
        std::ostringstream utf8;
        document.save(utf8, "", pugi::format_raw | pugi::format_no_declaration);
        xml = std::move(utf8).str();
        return ReadRows(xml, read);
    }
    const auto root = document.child("Root");
    if (!root) throw std::invalid_argument("no \"Root\"");
    for (auto row : root) {
        if (row.type() != pugi::node_element) throw std::invalid_argument("something other than a row");
        RowReader reader(row);
        try {
            read(reader);
        } catch (const std::exception& error) {
            auto id = row.first_attribute();
            auto column = reader.Column().empty() ? "" : fmt::format(", column {}", reader.Column());
            throw std::invalid_argument(
                fmt::format("row {}=\"{}\"{}: {}", id.name(), id.value(), column, error.what()));
        }
    }
}
