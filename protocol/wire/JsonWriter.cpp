#include "protocol/wire/JsonWriter.h"

#include <fmt/format.h>

#include <boost/json/serialize.hpp>

namespace {

// Returns the shortest digits that parse back to the same value.
template <class T>
std::string Digits(T value) {
    if (!std::isfinite(value)) throw std::invalid_argument("JSON has no infinite numbers");
    return fmt::to_string(value);
}

}  // namespace

void JsonWriter::Write(bool value) {
    _text += value ? "true," : "false,";
}
void JsonWriter::Write(float value) {
    Fraction(Digits(value));
}
void JsonWriter::Write(double value) {
    Fraction(Digits(value));
}
void JsonWriter::Write(const Decimal& value) {
    Fraction(value.ToString());
}

void JsonWriter::Write(std::string_view value) {
    _text += boost::json::serialize(boost::json::string_view(value));
    _text += ',';
}

void JsonWriter::Write(DateTime value) {
    Write(value.ToString("yyyy-MM-dd'T'HH:mm:ss.FFFFFFFK"));
}

std::string JsonWriter::Take() {
    if (!_text.empty()) _text.pop_back();
    return std::exchange(_text, {});
}

void JsonWriter::Field(std::string_view name) {
    _text += '"';
    _text += name;
    _text += "\":";
}

void JsonWriter::MapKey(std::string_view text) {
    Write(text);
    _text.back() = ':';
}

void JsonWriter::Integer(int64_t value) {
    const fmt::format_int digits(value);
    _text.append(digits.data(), digits.size());
    _text += ',';
}

void JsonWriter::Fraction(std::string_view digits) {
    _text += digits;
    _text += digits.find_first_of(".e") == digits.npos ? ".0," : ",";
}

void JsonWriter::Null() {
    _text += "null,";
}

void JsonWriter::Open(char bracket) {
    _text += bracket;
}

void JsonWriter::Close(char bracket) {
    if (_text.back() == ',') _text.pop_back();
    _text += bracket;
    _text += ',';
}
