#include "engine/objects/Theme.h"

#include <map>

#include <charconv>
#include <pugixml.hpp>

#include "base/numbers/Numbers.h"
#include "engine/files/ContentWatch.h"
#include "engine/files/XmlFile.h"

namespace {

struct Names {
    std::map<std::string, Color, std::less<>> colors;
    std::map<std::string, float, std::less<>> sizes;
};
std::optional<Names> known;
ContentWatch content;

std::optional<Color> ParseHex(std::string_view digits) {
    uint32_t value = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    if (error != std::errc{} || end != digits.data() + digits.size()) return {};
    if (digits.size() == 6) return Color::Hex(value);
    if (digits.size() == 8) return Color::Hex(value >> 8, static_cast<float>(value & 255) / 255);
    return {};
}

const Names& Known() {
    if (!content.HasChanged() && known) return *known;
    known.emplace();
    auto document = XmlFile::Read("Look/look");
    if (!document) return *known;
    for (auto& element : document->document_element().children()) {
        std::string_view value = element.attribute("value").value();
        std::string name = element.attribute("name").value();
        if (element.name() == std::string_view("color"))
            known->colors[name] = ParseHex(value.substr(std::min<size_t>(1, value.size()))).value_or(Color{});
        else
            known->sizes[name] = TryParseNumber<float>(value).value_or(0);
    }
    return *known;
}

}  // namespace

std::optional<Color> Theme::ParseColor(std::string_view text) {
    if (text.starts_with('#')) return ParseHex(text.substr(1));
    auto found = Known().colors.find(text);
    return found == Known().colors.end() ? std::nullopt : std::optional(found->second);
}

std::optional<float> Theme::ParseSize(std::string_view text) {
    if (auto number = TryParseNumber<float>(text)) return number;
    auto found = Known().sizes.find(text);
    return found == Known().sizes.end() ? std::nullopt : std::optional(found->second);
}
