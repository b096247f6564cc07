#include "server/LanguageFiles.h"

#include <stdexcept>

#include <fmt/format.h>

#include <pugixml.hpp>
#include <sstream>

#include "base/text/LetterCase.h"
#include "base/text/TextFormat.h"

namespace fs = std::filesystem;

bool LanguageFiles::IsTextTable(const fs::path& file) {
    const std::string name = file.stem();
    return file.extension() == ".xml" && (name.starts_with("language") || name == "commonLanguage");
}

LanguageFiles::LanguageFiles(const fs::path& folder) {
    if (!fs::exists(folder)) return;
    for (auto& file : fs::directory_iterator(folder)) {
        if (file.path().extension() != ".xml") continue;
        pugi::xml_document document;
        if (auto result = document.load_file(file.path().c_str()); !result)
            throw std::runtime_error(fmt::format("{}: {}", file.path().string(), result.description()));
        std::string column = file.path().stem();
        column[0] = Util::ToLower(column[0]);
        for (auto row : document.child("Root")) {
            const auto text = row.attribute("text"), was = row.attribute("was");
            if (*text.value())
                _languages[column].try_emplace(
                    row.attribute("id").value(),
                    Translation{text.value(), (was ? was : row.attribute("english")).value()});
        }
    }
}

std::string LanguageFiles::Join(const std::string& table) const {
    pugi::xml_document document;
    if (auto result = document.load_string(table.c_str()); !result)
        throw std::runtime_error(fmt::format("a table of texts: {}", result.description()));
    for (auto row : document.child("Root")) {
        const std::string_view id = row.attribute("id").value(), english = row.attribute("english").value();
        for (auto& [column, translations] : _languages)
            if (auto found = translations.find(id); found != translations.end())
                if (auto& [text, source] = found->second; PlaceholdersIn(source) == PlaceholdersIn(english))
                    row.append_attribute(column.c_str()) = text.c_str();
    }
    std::ostringstream joined;
    document.save(joined, "", pugi::format_no_declaration);
    return joined.str();
}
