#pragma once

#include <fmt/format.h>
#include <pugixml.hpp>

#include "tables/reading/RowReader.h"

// Writes a row as the element that a RowReader reads it from, by visiting the same column list.
class RowWriter {
public:
    explicit RowWriter(pugi::xml_node row) : _row(row) {}

    template <class T>
    void operator()(const char* column, const T& field) {
        _row.append_attribute(column) = Text(field).c_str();
    }
    void WholeNumbers(const char* column, const std::vector<int32_t>& list) { (*this)(column, list); }
    void Flag1(const char* column, bool field) { (*this)(column, field); }
    template <class Enum>
    void Name(const char* column, Enum field) {
        (*this)(column, EnumName(field));
    }

    void Sprite(const char* folder, const char* atlas, const char* image, const SpriteData& field);
    void Template(const char* folder, const char* name, const TemplateData& field);
    void Texture(const char* folder, const char* name, const TextureData& field);
    void Skeleton(const char* folder, const char* data, const ResourceData& field);
    void Skeleton(const char* folder, const char* data, const char* scale, const char* uiScale,
                  const ResourceData& field);
    void Criteria(const char* type, const char* condition, const char* value, const CriteriaData& field);

    void Functions(const char* id, const char* condition, const char* value,
                   const std::vector<ContentsFunctionData>& list, const char* valuePlus = nullptr);
    void Items(const char* itemId, const char* count, const OrderedMap<int, int64_t>& items,
               ExtraCounts = ExtraCounts::Ignored);

private:
    static std::string Text(std::string_view text) { return std::string(text); }
    static std::string Text(bool flag) { return flag ? "1" : "0"; }
    static std::string Text(const Decimal& number) { return number.ToString(); }
    static std::string Text(DateTime date) { return date.ToString(RowReader::DateFormat); }
    static std::string Text(Color color);
    template <class T>
    requires std::is_arithmetic_v<T>
    static std::string Text(T number) { return fmt::format("{}", number); }
    template <class Enum>
    requires std::is_enum_v<Enum>
    static std::string Text(Enum value) { return Text(static_cast<int>(value)); }
    template <class T>
    static std::string Text(const std::vector<T>& list) {
        std::string text;
        for (auto& part : list) text += (text.empty() ? "" : ",") + Text(part);
        return text;
    }

    pugi::xml_node _row;
};
