#include "engine/objects/FieldReader.h"

#include <fmt/format.h>

#include <pugixml.hpp>
#include <sstream>

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "engine/objects/Template.h"
#include "engine/objects/Theme.h"

namespace {

// Rejects NaN, infinity and huge values, because later calculations with them end in NaN.
std::optional<float> ParseFloat(std::string_view text) {
    auto number = TryParseNumber<float>(text);
    return number && std::abs(*number) <= 1e9f ? number : std::nullopt;
}

}  // namespace

FieldReader::FieldReader(const pugi::xml_node& element, std::string_view templatePath)
    : _element(element), _templatePath(templatePath) {}

FieldReader::~FieldReader() {
    for (auto& attribute : _element.attributes()) {
        std::string_view name = attribute.name();
        bool isKnown = Template::IsObjectAttribute(name) ||
                       std::any_of(_known.begin(), _known.end(), [&](std::string_view known) { return known == name; });
        if (!isKnown) LogWrong(name, "nothing takes it");
    }
}

const char* FieldReader::Text(const char* name) {
    _known.push_back(name);
    auto attribute = _element.attribute(name);
    return attribute ? attribute.value() : nullptr;
}

void FieldReader::LogWrong(std::string_view name, std::string_view text) const {
    Log::Error(fmt::format("{}: <{} name=\"{}\">: {}: {}", _templatePath, _element.name(),
                           _element.attribute("name").value(), name, text));
}

template <size_t Count>
bool FieldReader::Floats(const char* name, float (&values)[Count]) {
    const char* text = Text(name);
    if (!text) return false;
    std::string_view rest = text;
    size_t count = 0;
    for (; !rest.empty() && count <= Count; ++count) {
        std::string_view word = rest.substr(0, rest.find(' '));
        rest.remove_prefix(std::min(rest.size(), word.size() + 1));
        auto number = ParseFloat(word);
        if (!number || count == Count) return LogWrong(name, text), false;
        values[count] = *number;
    }
    // A single number sets all values.
    if (count == 1) std::fill(values + 1, values + Count, values[0]);
    if (count != 1 && count != Count) return LogWrong(name, text), false;
    return true;
}

void FieldReader::operator()(const char* name, bool& value) {
    const char* text = Text(name);
    if (!text) return;
    if (text == std::string_view("true"))
        value = true;
    else if (text == std::string_view("false"))
        value = false;
    else
        LogWrong(name, text);
}

void FieldReader::operator()(const char* name, int& value) {
    const char* text = Text(name);
    if (!text) return;
    if (auto number = TryParseNumber<int>(text))
        value = *number;
    else
        LogWrong(name, text);
}

void FieldReader::operator()(const char* name, float& value) {
    float numbers[1];
    if (Floats(name, numbers)) value = numbers[0];
}

void FieldReader::operator()(const char* name, std::string& value) {
    if (const char* text = Text(name)) value = text;
}

void FieldReader::operator()(const char* name, Vec2& value) {
    float numbers[2];
    if (Floats(name, numbers)) value = {numbers[0], numbers[1]};
}

void FieldReader::operator()(const char* name, Vec3& value) {
    float numbers[3];
    if (Floats(name, numbers)) value = {numbers[0], numbers[1], numbers[2]};
}

void FieldReader::operator()(const char* name, Rect& value) {
    float numbers[4];
    if (Floats(name, numbers)) value = {{numbers[0], numbers[1]}, {numbers[2], numbers[3]}};
}

void FieldReader::operator()(const char* name, Color& value) {
    const char* text = Text(name);
    if (!text) return;
    if (auto color = Theme::ParseColor(text))
        value = *color;
    else
        LogWrong(name, text);
}

template <class T, class Parse>
void FieldReader::List(const char* name, std::vector<T>& values, Parse&& parse) {
    const char* text = Text(name);
    if (!text) return;
    std::vector<T> list;
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        std::optional<T> value = parse(word);
        if (!value) return LogWrong(name, text);
        list.push_back(std::move(*value));
    }
    values = std::move(list);
}

void FieldReader::operator()(const char* name, std::vector<float>& values) {
    List(name, values, ParseFloat);
}

void FieldReader::operator()(const char* name, std::vector<Color>& values) {
    List(name, values, Theme::ParseColor);
}

void FieldReader::operator()(const char* name, std::vector<std::string>& values) {
    List(name, values, [](auto& word) { return std::optional(word); });
}
