#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include <pugixml.hpp>

#include "base/Color.h"
#include "base/EnumNames.h"
#include "base/OrderedMap.h"
#include "base/numbers/Decimal.h"
#include "base/time/DateTime.h"
#include "tables/reading/DesignReferences.h"

// What to do if there are more counts than items.
enum class ExtraCounts { Ignored, Refused };

// Fills a row from the attributes of its XML element. The row's Fields function calls it for every column: f("id",
// self._id). A missing column leaves the field unchanged, except that float, double and Decimal fields become 1. An
// empty or malformed number throws, while an invalid date leaves the field unchanged.
class RowReader {
public:
    static constexpr std::string_view dateFormat = "yyyy-MM-dd HH:mm";

    explicit RowReader(pugi::xml_node row) : _row(row) {}

    void operator()(const char* column, int16_t& field);
    void operator()(const char* column, int32_t& field);
    void operator()(const char* column, int64_t& field);
    void operator()(const char* column, uint8_t& field);
    void operator()(const char* column, bool& field);  // true for anything but 0
    void operator()(const char* column, float& field);
    void operator()(const char* column, double& field);
    void operator()(const char* column, Decimal& field);
    void operator()(const char* column, std::string& field);
    // Refers to the table's XML instead of copying it, for large texts.
    void operator()(const char* column, std::string_view& field);
    void operator()(const char* column, DateTime& field);
    void operator()(const char* column, Color& field);  // "255,128,0"
    template <class Enum>
        requires std::is_enum_v<Enum>
    void operator()(const char* column, Enum& field) {
        int32_t number = static_cast<int32_t>(field);
        (*this)(column, number);
        field = static_cast<Enum>(number);
    }

    // Comma-separated lists. T is std::string, int16_t, int32_t, int64_t, float, double or Decimal.
    template <class T>
    void operator()(const char* column, std::vector<T>& list);
    // Reads a list without rounding; fractions throw.
    void WholeNumbers(const char* column, std::vector<int32_t>& list);

    void Flag1(const char* column, bool& field);  // true for 1 only
    // Reads an enum value by its name. Throws if the column is missing or the name is unknown.
    template <class Enum>
    void Name(const char* column, Enum& field) {
        std::string name;
        (*this)(column, name);
        field = Util::FindEnumValue<Enum>(name);
    }

    // Several columns that together fill one record.
    void Sprite(const char* folder, const char* atlas, const char* image, SpriteData& field);
    void Template(const char* folder, const char* name, TemplateData& field);
    void Texture(const char* folder, const char* name, TextureData& field);
    void Skeleton(const char* folder, const char* data, ResourceData& field);  // with a scale of 1
    void Skeleton(const char* folder, const char* data, const char* scale, const char* uiScale, ResourceData& field);
    void Criteria(const char* type, const char* condition, const char* value, CriteriaData& field);

    // Parallel lists; the `id` column determines the length. Throws if another column is shorter.
    void Functions(const char* id, const char* condition, const char* value, std::vector<ContentsFunctionData>& list,
                   const char* valuePlus = nullptr);
    // Items and their counts, for example a price. Throws if an item occurs twice.
    void Items(const char* itemId, const char* count, OrderedMap<int, int64_t>& items,
               ExtraCounts extraCounts = ExtraCounts::Ignored);

    // The column that was read last, for error messages; empty once the row is complete.
    std::string_view Column() const { return _column; }
    void End() { _column = {}; }

private:
    std::optional<std::string_view> Find(const char* column);  // nullopt if the row doesn't have the column
    template <class T>
    void Number(const char* column, T& field);

    pugi::xml_node _row;
    // Where the next search starts. Most files have their columns in the order in which they are read.
    pugi::xml_attribute _next;
    std::string_view _column;
};

// Returns an upper limit for the number of rows in a table's XML.
size_t CountElements(std::string_view xml);

// Calls `read` for each row of a table's XML. The XML is parsed in place, so the rows can refer to texts in it. If
// `read` throws, the exception is rethrown with the row and the column.
void ReadRows(std::string& xml, const std::function<void(RowReader&)>& read);
