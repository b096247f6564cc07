#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>

// The source files of the game's texts: English is in the tables' own files, and each other language has a file of its
// own. In the packs, each table of texts has a column for each language.
class LanguageFiles {
public:
    static bool IsTextTable(const std::filesystem::path& file);

    explicit LanguageFiles(const std::filesystem::path& folder);

    // Adds the translations to a table of English texts. If the English text has changed since a translation was made,
    // the translation is still used, unless the placeholders differ. In that case the game shows English until the
    // translation is updated.
    std::string Join(const std::string& table) const;

private:
    struct Translation {
        std::string text, source;  // `source` is the English text that was translated
    };

    // By column name, then by text id.
    std::map<std::string, std::map<std::string, Translation, std::less<>>> _languages;
};
