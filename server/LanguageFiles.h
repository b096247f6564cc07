#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>

// The texts of the game as they are written: English in the tables' own files, and a file for each other language. The
// game reads them from one table, which has a column for each.
class LanguageFiles {
public:
    static bool IsTextTable(const std::filesystem::path& file);

    explicit LanguageFiles(const std::filesystem::path& folder);

    // Puts the translations beside the English texts of a table. A translation that was made from another wording
    // stays, unless the text has other places to fill in today: then the game shows English until it is renewed.
    std::string Join(const std::string& table) const;

private:
    struct Translation {
        std::string text, source;  // the English wording that it was made from
    };

    // By the names of their columns, and by the texts' ids.
    std::map<std::string, std::map<std::string, Translation, std::less<>>> _languages;
};
