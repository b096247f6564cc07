#include "tables/reading/RowWriter.h"

namespace {

// One list for each column, from records that hold an entry of every list.
template <class Records, class Part>
auto Column(const Records& records, Part part) {
    std::vector<std::remove_cvref_t<decltype(std::invoke(part, *records.begin()))>> column;
    for (auto& record : records) column.push_back(std::invoke(part, record));
    return column;
}

}  // namespace

std::string RowWriter::Text(Color color) {
    return fmt::format("{:.0f},{:.0f},{:.0f}", color.r * 255, color.g * 255, color.b * 255);
}

void RowWriter::Sprite(const char* folder, const char* atlas, const char* image, const SpriteData& field) {
    (*this)(folder, field._folder);
    (*this)(atlas, field._atlas);
    (*this)(image, field._image);
}

void RowWriter::Template(const char* folder, const char* name, const TemplateData& field) {
    (*this)(folder, field._folder);
    (*this)(name, field._template);
}

void RowWriter::Texture(const char* folder, const char* name, const TextureData& field) {
    (*this)(folder, field._folder);
    (*this)(name, field._texture);
}

void RowWriter::Skeleton(const char* folder, const char* data, const ResourceData& field) {
    (*this)(folder, field._folder);
    (*this)(data, field._data);
}

void RowWriter::Skeleton(const char* folder, const char* data, const char* scale, const char* uiScale,
                         const ResourceData& field) {
    Skeleton(folder, data, field);
    (*this)(scale, field._scale);
    (*this)(uiScale, field._uiScale);
}

void RowWriter::Criteria(const char* type, const char* condition, const char* value, const CriteriaData& field) {
    (*this)(type, field._type);
    (*this)(condition, field._conditionList);
    (*this)(value, field._value);
}

void RowWriter::Functions(const char* id, const char* condition, const char* value,
                          const std::vector<ContentsFunctionData>& list, const char* valuePlus) {
    (*this)(id, Column(list, &ContentsFunctionData::_designId));
    (*this)(condition, Column(list, &ContentsFunctionData::_condition));
    (*this)(value, Column(list, &ContentsFunctionData::_value));
    if (valuePlus) (*this)(valuePlus, Column(list, &ContentsFunctionData::_valuePlus));
}

void RowWriter::Items(const char* itemId, const char* count, const OrderedMap<int, int64_t>& items, ExtraCounts) {
    (*this)(itemId, Column(items, [](auto& item) { return item.first; }));
    (*this)(count, Column(items, [](auto& item) { return item.second; }));
}
