#include "base/EnumNames.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "base/numbers/Numbers.h"
#include "base/text/LetterCase.h"
#include "base/text/Trim.h"

namespace {

bool SameIgnoringCase(std::string_view a, std::string_view b) {
    auto lower = [](char letter) { return Util::ToLower(letter); };
    return std::ranges::equal(a, b, {}, lower, lower);
}

}  // namespace

EnumTable::EnumTable(std::string_view declaration) {
    int next = 0;
    while (!Trim(declaration).empty()) {
        auto end = std::min(declaration.find(','), declaration.size());
        auto item = declaration.substr(0, end);
        declaration.remove_prefix(std::min(end + 1, declaration.size()));

        auto equals = item.find('=');
        if (equals != item.npos) next = ParseNumber<int>(item.substr(equals + 1));
        _entries.push_back({Trim(item.substr(0, equals)), next++});
    }
}

std::string_view EnumTable::Name(int value) const {
    auto entry = std::ranges::find(_entries, value, &Entry::value);
    return entry != _entries.end() ? entry->name : std::string_view();
}

std::optional<int> EnumTable::Value(std::string_view name) const {
    name = Trim(name);
    for (auto& entry : _entries)
        if (SameIgnoringCase(entry.name, name)) return entry.value;
    return TryParseNumber<int>(name);
}

void Util::ThrowUnknownName(std::string_view name) {
    throw std::invalid_argument(fmt::format("\"{}\" is not the name of a value", name));
}
