#pragma once

#include <string>
#include <string_view>

// Reads one line of steps, word by word. Words with spaces need "quotes", in which \n is a line break. A # starts a
// comment. Missing or malformed words throw a StepsFailure.
class StepsLine {
public:
    explicit StepsLine(std::string_view line);

    bool IsAtEnd() const { return _rest.empty(); }
    bool IsAtNumber() const { return _rest.find_first_of("-0123456789") == 0; }
    bool Take(std::string_view words);  // if these words come next, skips them and returns true
    std::string Word(std::string_view what);
    std::string Text(std::string_view what);  // in quotes, or the rest of the line
    float Number(std::string_view what);
    float Number(std::string_view what, float defaultValue) { return IsAtEnd() ? defaultValue : Number(what); }
    int Count(std::string_view what, int max);  // from 1 to `max`
    void ExpectEnd() const;

    static std::string Quoted(std::string_view text);

private:
    void SkipBlanks();
    std::string Quote();

    std::string_view _rest;
};
