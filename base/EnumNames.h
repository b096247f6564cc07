#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <type_traits>
#include <vector>

// Declares an enum together with the names of its values. Only decimal numbers can be assigned to values:
//     NAMED_ENUM(Season, Spring = 1, Summer, Autumn, Winter);
// Inside a class, use NESTED_ENUM. Names also occur in content files, saved options and reports, so renaming a value
// can break these.
#define NAMED_ENUM(Type, ...)                     \
    enum class Type { __VA_ARGS__ };              \
    constexpr const char* EnumDeclaration(Type) { \
        return #__VA_ARGS__;                      \
    }

#define NESTED_ENUM(Type, ...)                           \
    enum class Type { __VA_ARGS__ };                     \
    friend constexpr const char* EnumDeclaration(Type) { \
        return #__VA_ARGS__;                             \
    }

// The names and numbers of one enum's values, in order of declaration.
class EnumTable {
public:
    struct Entry {
        std::string_view name;
        int value;
    };

    explicit EnumTable(std::string_view declaration);

    const std::vector<Entry>& Entries() const { return _entries; }

    // Returns an empty string if no value has that number.
    std::string_view Name(int value) const;

    // Returns the number of the value called `name`, ignoring letter case and surrounding blanks. If `name` is a
    // decimal number, returns that number, even if no value has it.
    std::optional<int> Value(std::string_view name) const;

private:
    std::vector<Entry> _entries;
};

template <class Enum>
const EnumTable& EnumNames() {
    static const EnumTable table(EnumDeclaration(Enum{}));
    return table;
}

template <class Enum>
std::string_view EnumName(Enum value) {
    return EnumNames<Enum>().Name(static_cast<int>(value));
}

template <class Enum>
std::optional<Enum> FindEnum(std::string_view name) {
    auto value = EnumNames<Enum>().Value(name);
    return value ? std::optional(static_cast<Enum>(*value)) : std::nullopt;
}

namespace Util {

[[noreturn]] void ThrowUnknownName(std::string_view name);

// Like FindEnum, but throws if the name is unknown.
template <class Enum>
Enum FindEnumValue(std::string_view name) {
    auto value = FindEnum<Enum>(name);
    return value ? *value : (ThrowUnknownName(name), Enum{});
}

template <class Enum>
int GetEnumCount() {
    return static_cast<int>(EnumNames<Enum>().Entries().size());
}

}  // namespace Util
