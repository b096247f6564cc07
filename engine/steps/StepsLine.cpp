#include "engine/steps/StepsLine.h"

#include "base/numbers/Numbers.h"
#include "engine/steps/StepsFailure.h"

namespace {

constexpr std::string_view blanks = " \t\r";

}  // namespace

StepsLine::StepsLine(std::string_view line) : _rest(line) {
    SkipBlanks();
}

void StepsLine::SkipBlanks() {
    _rest.remove_prefix(std::min(_rest.find_first_not_of(blanks), _rest.size()));
    if (_rest.starts_with('#')) _rest = {};
}

bool StepsLine::Take(std::string_view words) {
    if (!_rest.starts_with(words)) return false;
    if (_rest.size() > words.size() && blanks.find(_rest[words.size()]) == blanks.npos) return false;
    _rest.remove_prefix(words.size());
    SkipBlanks();
    return true;
}

std::string StepsLine::Word(std::string_view what) {
    if (IsAtEnd()) throw StepsFailure("{} is missing", what);
    if (_rest.front() == '"') return Quote();
    std::string word(_rest.substr(0, _rest.find_first_of(blanks)));
    _rest.remove_prefix(word.size());
    SkipBlanks();
    return word;
}

std::string StepsLine::Text(std::string_view what) {
    if (IsAtEnd() || _rest.front() == '"') return Word(what);
    std::string text(_rest.substr(0, _rest.find(" #")));
    text.erase(text.find_last_not_of(blanks) + 1);
    _rest = {};
    return text;
}

std::string StepsLine::Quote() {
    std::string text;
    for (size_t i = 1; i < _rest.size(); ++i) {
        if (_rest[i] == '"') {
            _rest.remove_prefix(i + 1);
            SkipBlanks();
            return text;
        }
        bool isEscaped = _rest[i] == '\\' && i + 1 < _rest.size();
        if (isEscaped) ++i;
        text += isEscaped && _rest[i] == 'n' ? '\n' : _rest[i];
    }
    throw StepsFailure("a quote is not closed");
}

std::string StepsLine::Quoted(std::string_view text) {
    std::string quoted = "\"";
    for (char letter : text) {
        if (letter == '"' || letter == '\\' || letter == '\n') quoted += '\\';
        quoted += letter == '\n' ? 'n' : letter;
    }
    return quoted + '"';
}

float StepsLine::Number(std::string_view what) {
    std::string word = Word(what);
    auto number = TryParseNumber<float>(word);
    if (!number || !std::isfinite(*number)) throw StepsFailure("{} is not a number: {}", what, word);
    return *number;
}

int StepsLine::Count(std::string_view what, int max) {
    std::string word = Word(what);
    auto count = TryParseNumber<int>(word);
    if (!count || *count < 1 || *count > max)
        throw StepsFailure("{} is not a number from 1 to {}: {}", what, max, word);
    return *count;
}

void StepsLine::ExpectEnd() const {
    if (!IsAtEnd()) throw StepsFailure("the step does not use the rest of the line: {}", _rest);
}
