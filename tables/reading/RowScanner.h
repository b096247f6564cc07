#pragma once

#include <string>
#include <string_view>
#include <vector>

// Goes through the XML of a table once and in place: below "Root" stands an element a row, with attributes and nothing
// inside. The tree that a general parser builds of it first would take longer than everything else about a table.
class RowScanner {
public:
    struct Attribute {
        std::string_view name, value;  // in the text that is scanned
    };

    enum class Notes { Refused, Skipped };  // <!-- between the rows -->

    // Stands before the first row. Throws, as every step does, where the text is not such a file.
    explicit RowScanner(std::string& xml, Notes notes = Notes::Refused);

    // False behind the last row.
    bool Next(std::vector<Attribute>& row);

private:
    void ReadEnd();
    std::string_view ReadElement(std::vector<Attribute>& attributes);  // gives its name; stops at its ">" or "/>"
    std::string_view ReadName();
    std::string_view ReadValue();
    char* Unescape(char* begin, char* end) const;  // gives the new end
    char* FindFrom(char* begin, char letter) const;
    void SkipBlanks();
    void SkipNotes();
    bool Take(std::string_view expected);
    void Expect(std::string_view expected);
    void Expect(char expected);
    [[noreturn]] void Fail(std::string_view reason) const;

    char *_begin, *_at, *_end;  // a 0 stands at the end
    char* _ampersand = nullptr;
    Notes _notes;
    bool _isOver = false;
};
