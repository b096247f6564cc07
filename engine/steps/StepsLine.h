#pragma once

#include <string>
#include <string_view>

// What one line of steps says, word by word. Words with blanks stand in "quotes", where \n is a new line; a # begins a
// comment. What is missing or malformed throws a StepsFailure.
class StepsLine {
public:
    explicit StepsLine(std::string_view line);

    bool IsAtEnd() const { return _rest.empty(); }
    bool IsAtNumber() const { return _rest.find_first_of("-0123456789") == 0; }
    bool Take(std::string_view words);  // whether they come next; then they are taken
    std::string Word(std::string_view what);
    std::string Text(std::string_view what);  // in quotes, or all that is left
    float Number(std::string_view what);
    float Number(std::string_view what, float absent) { return IsAtEnd() ? absent : Number(what); }
    int Count(std::string_view what, int most);  // 1 or more
    void ExpectEnd() const;

    static std::string Quoted(std::string_view text);

private:
    void SkipBlanks();
    std::string Quote();

    std::string_view _rest;
};
