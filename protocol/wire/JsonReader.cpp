#include "protocol/wire/JsonReader.h"

#include <fmt/format.h>

#include <boost/json/array.hpp>
#include <boost/json/object.hpp>
#include <boost/json/value.hpp>

#include "base/numbers/Numbers.h"

const JsonReader::Value* JsonReader::Find(std::string_view name) {
    _field = name;
    auto member = _members->begin() + _next;
    if (member == _members->end() || member->key() != name) member = _members->find(name);
    if (member == _members->end()) return nullptr;
    _next = member - _members->begin() + 1;
    return &member->value();
}

void JsonReader::Convert(const Value& json, bool& value) const {
    if (!json.is_bool()) Refuse("true or false");
    value = json.get_bool();
}

void JsonReader::Convert(const Value& json, float& value) const {
    value = static_cast<float>(Fraction(json, std::numeric_limits<float>::max()));
}

void JsonReader::Convert(const Value& json, double& value) const {
    value = Fraction(json, std::numeric_limits<double>::max());
}

void JsonReader::Convert(const Value& json, Decimal& value) const {
    value = json.is_int64() ? Decimal(json.get_int64()) : Decimal(Fraction(json, 7.9e28));
}

void JsonReader::Convert(const Value& json, std::string& value) const {
    if (!json.is_string()) Refuse("a text");
    value = json.get_string();
}

void JsonReader::Convert(const Value& json, DateTime& value) const {
    std::optional<DateTime> date;
    if (json.is_string()) {
        const std::string_view text = json.get_string();
        date = DateTime::TryParse(text, "yyyy-MM-dd'T'HH:mm:ss.FFFFFFFK");
        if (!date) date = DateTime::TryParse(text, "yyyy-MM-dd HH:mm:ss");
    }
    if (!date) Refuse("a date and time");
    value = *date;
}

int64_t JsonReader::Integer(const Value& json, int64_t min, int64_t max) const {
    if (!json.is_int64() || json.get_int64() < min || json.get_int64() > max) {
        Refuse(fmt::format("a whole number from {} to {}", min, max));
    }
    return json.get_int64();
}

double JsonReader::Fraction(const Value& json, double max) const {
    const double number = json.is_number() ? json.to_number<double>() : std::numeric_limits<double>::infinity();
    if (std::abs(number) > max) Refuse("a number of its range");
    return number;
}

const boost::json::object& JsonReader::Members(const Value& json) const {
    if (!json.is_object()) Refuse("an object");
    return json.get_object();
}

size_t JsonReader::Count(const Value& list) const {
    if (!list.is_array()) Refuse("a list");
    const size_t count = list.get_array().size();
    if (count > _maxEntries) Refuse("a shorter list");
    return count;
}

const JsonReader::Value& JsonReader::Item(const Value& list, size_t index) {
    return list.get_array()[index];
}

std::vector<std::pair<std::string_view, const JsonReader::Value*>> JsonReader::Entries(const Value& map) const {
    std::vector<std::pair<std::string_view, const Value*>> entries;
    if (Members(map).size() > _maxEntries) Refuse("a shorter map");
    for (const auto& member : Members(map)) entries.emplace_back(member.key(), &member.value());
    return entries;
}

int32_t JsonReader::Number(std::string_view key) const {
    const auto number = TryParseNumber<int32_t>(key);
    if (!number) Refuse("a map whose keys are numbers");
    return *number;
}

bool JsonReader::IsNull(const Value& json) {
    return json.is_null();
}

void JsonReader::Refuse(std::string_view expected) const {
    throw std::invalid_argument(fmt::format("{}{}{} must be {}", _record, _field.empty() ? "" : ".", _field, expected));
}
