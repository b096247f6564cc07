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

// What to do with more counts than items.
enum class ExtraCounts { Ignored, Refused };

// Fills a row from the attributes of its element by visiting the row's column list: f("id", self._id). What is missing
// keeps the field's own value, but a missing fraction reads 1. What is there must be right: an empty or malformed
// number throws. Dates are lenient instead and keep the field's value.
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
    void operator()(const char* column, std::string_view& field);  // into the table's own bytes, for large texts
    void operator()(const char* column, DateTime& field);
    void operator()(const char* column, Color& field);  // "255,128,0"
    template <class Enum>
        requires std::is_enum_v<Enum>
    void operator()(const char* column, Enum& field) {
        int32_t number = static_cast<int32_t>(field);
        (*this)(column, number);
        field = static_cast<Enum>(number);
    }

    // Lists are written with commas. T is std::string, int16_t, int32_t, int64_t, float, double or Decimal.
    template <class T>
    void operator()(const char* column, std::vector<T>& list);
    // Without rounding: a fraction throws.
    void WholeNumbers(const char* column, std::vector<int32_t>& list);

    void Flag1(const char* column, bool& field);  // true for 1 only
    // An enum value by its name, which must be there.
    template <class Enum>
    void Name(const char* column, Enum& field) {
        std::string name;
        (*this)(column, name);
        field = Util::FindEnumValue<Enum>(name);
    }

    // Groups of columns that fill one record.
    void Sprite(const char* folder, const char* atlas, const char* image, SpriteData& field);
    void Template(const char* folder, const char* name, TemplateData& field);
    void Texture(const char* folder, const char* name, TextureData& field);
    void Skeleton(const char* folder, const char* data, ResourceData& field);  // in its own size
    void Skeleton(const char* folder, const char* data, const char* scale, const char* uiScale, ResourceData& field);
    void Criteria(const char* type, const char* condition, const char* value, CriteriaData& field);

    // Parallel lists. The first one counts; the others must be as long or longer.
    void Functions(const char* id, const char* condition, const char* value, std::vector<ContentsFunctionData>& list,
                   const char* valuePlus = nullptr);
    // What something costs. An item that is there twice throws.
    void Items(const char* itemId, const char* count, OrderedMap<int, int64_t>& items,
               ExtraCounts extraCounts = ExtraCounts::Ignored);

    // The column that was read last, for the message of an error; none once the row has ended.
    std::string_view Column() const { return _column; }
    void End() { _column = {}; }

private:
    std::optional<std::string_view> Find(const char* column);  // none when the row lacks it
    template <class T>
    void Number(const char* column, T& field);

    pugi::xml_node _row;
    pugi::xml_attribute _next;  // where the search begins: files mostly keep the order of the column list
    std::string_view _column;
};

// How many rows a table's XML has at most.
size_t CountElements(std::string_view xml);

// Calls `read` for each row of a table's XML, which is parsed in place: its texts stay where they are. An error in it
// is thrown on with row and column.
void ReadRows(std::string& xml, const std::function<void(RowReader&)>& read);
