#include "tables/reading/RowScanner.h"

#include <charconv>
#include <cstring>
#include <stdexcept>

#include <fmt/format.h>

#include "base/text/Utf8.h"

namespace {

bool IsBlank(char letter) {
    return letter == ' ' || letter == '\n' || letter == '\t' || letter == '\r';
}

bool EndsName(char letter) {
    return static_cast<unsigned char>(letter) <= ' ' || letter == '=' || letter == '/' || letter == '>' ||
           letter == '<';
}

// What "&amp;" and the like stand for; nothing when there is no such character.
std::string Character(std::string_view name) {
    static constexpr std::pair<std::string_view, const char*> named[] = {
        {"amp", "&"}, {"lt", "<"}, {"gt", ">"}, {"quot", "\""}, {"apos", "'"}};
    for (auto& [known, character] : named)
        if (name == known) return character;

    if (!name.starts_with('#')) return {};
    const int base = name.starts_with("#x") ? 16 : 10;
    name.remove_prefix(base == 16 ? 2 : 1);
    uint32_t code = 0;
    auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), code, base);
    std::string character;
    if (error == std::errc() && end == name.data() + name.size() && code > 0) Utf8::Append(character, code);
    return character;
}

}  // namespace

RowScanner::RowScanner(std::string& xml, Notes notes)
    : _begin(xml.data()), _at(_begin), _end(_begin + xml.size()), _notes(notes) {
    Take("\xEF\xBB\xBF");
    SkipNotes();
    std::vector<Attribute> attributes;
    if (*_at != '<' || ReadElement(attributes) != "Root") Fail("no \"Root\"");
    if (Take("/>"))
        ReadEnd();
    else
        Expect('>');
}

bool RowScanner::Next(std::vector<Attribute>& row) {
    row.clear();
    if (_isOver) return false;
    _notes == Notes::Skipped ? SkipNotes() : SkipBlanks();
    if (Take("</Root")) {
        SkipBlanks();
        Expect('>');
        ReadEnd();
        return false;
    }

    if (*_at != '<' || _at[1] == '!' || _at[1] == '?') Fail("something else than a row");
    const auto name = ReadElement(row);
    if (Take("/>")) return true;
    Expect('>');
    SkipBlanks();
    Expect("</");
    Expect(name);
    SkipBlanks();
    Expect('>');
    return true;
}

void RowScanner::ReadEnd() {
    SkipNotes();
    if (_at != _end) Fail("something behind the rows");
    _isOver = true;
}

std::string_view RowScanner::ReadElement(std::vector<Attribute>& attributes) {
    Expect('<');
    auto element = ReadName();
    for (SkipBlanks(); *_at != '>' && *_at != '/'; SkipBlanks()) {
        auto name = ReadName();
        SkipBlanks();
        Expect('=');
        SkipBlanks();
        attributes.push_back({name, ReadValue()});
    }
    return element;
}

std::string_view RowScanner::ReadName() {
    const char* begin = _at;
    while (!EndsName(*_at)) ++_at;
    if (_at == begin) Fail("no name");
    return {begin, _at};
}

std::string_view RowScanner::ReadValue() {
    const char quote = *_at;
    if (quote != '"' && quote != '\'') Fail("a value without quotes");
    char* begin = ++_at;
    char* end = FindFrom(begin, quote);
    if (end == _end) Fail("a value without an end");
    _at = end + 1;
    // Most values have none, and one search finds the next for all of them.
    if (_ampersand < begin) _ampersand = FindFrom(begin, '&');
    return {begin, _ampersand < end ? Unescape(begin, end) : end};
}

char* RowScanner::Unescape(char* begin, char* end) const {
    char* to = begin;  // a character is never longer than what stands for it
    for (char* at = begin; at != end;) {
        if (*at != '&') {
            *to++ = *at++;
            continue;
        }
        char* semicolon = std::find(at, end, ';');
        const auto character = semicolon != end ? Character({at + 1, semicolon}) : std::string();
        if (character.empty()) Fail("an \"&\" that stands for nothing");
        for (char byte : character) *to++ = byte;
        at = semicolon + 1;
    }
    return to;
}

char* RowScanner::FindFrom(char* begin, char letter) const {
    auto found = std::memchr(begin, letter, static_cast<size_t>(_end - begin));
    return found ? static_cast<char*>(found) : _end;
}

void RowScanner::SkipBlanks() {
    while (IsBlank(*_at)) ++_at;
}

void RowScanner::SkipNotes() {
    for (;;) {
        SkipBlanks();
        const std::string_view rest(_at, _end);
        const std::string_view close = rest.starts_with("<?") ? "?>" : rest.starts_with("<!--") ? "-->" : "";
        if (close.empty()) return;
        const auto end = rest.find(close);
        if (end == rest.npos) Fail("a note without an end");
        _at += end + close.size();
    }
}

bool RowScanner::Take(std::string_view expected) {
    if (!std::string_view(_at, _end).starts_with(expected)) return false;
    _at += expected.size();
    return true;
}

void RowScanner::Expect(std::string_view expected) {
    if (!Take(expected)) Fail(fmt::format("no \"{}\"", expected));
}

void RowScanner::Expect(char expected) {
    if (*_at != expected) Fail(fmt::format("no \"{}\"", expected));
    ++_at;
}

void RowScanner::Fail(std::string_view reason) const {
    throw std::invalid_argument(fmt::format("{} at byte {}", reason, _at - _begin));
}
