#include <gtest/gtest.h>

#include <map>
#include <pugixml.hpp>
#include <set>

#include "base/text/Plurals.h"
#include "support/Paths.h"

// The texts as they are written: English in the tables, and a file for each other language. `python3 tools/language`
// brings those up to date.

namespace fs = std::filesystem;

namespace {

using Texts = std::map<std::string, std::string>;  // by id

// The places that are filled in. A language may do without the word that goes with a number: "{0:day|days}".
std::multiset<std::string> PlacesIn(std::string_view text) {
    std::multiset<std::string> places;
    for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at) {
        auto place = text.substr(at, text.find('}', at) - at);
        if (place.find('|') == place.npos) places.emplace(place.substr(0, place.find(':') + 1));
    }
    return places;
}

// Whether each plural has a form for whatever the language tells apart.
bool HasAllForms(std::string_view text, SupportLanguage::Language language) {
    for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at) {
        auto bars = std::ranges::count(text.substr(at, text.find('}', at) - at), '|');
        if (bars > 0 && bars + 1 != Plurals::Count(language)) return false;
    }
    return true;
}

std::string WhatIsWrong(const std::string& text, const std::string& english, SupportLanguage::Language language) {
    if (PlacesIn(text) != PlacesIn(english)) return "its places in braces are not those of the English text";
    if (std::ranges::count(text, '\n') != std::ranges::count(english, '\n'))
        return "it has other line breaks than the English text";
    if (!HasAllForms(text, language))
        return fmt::format("{} tells {} forms apart: zero, one, two, few, many, other, as far as it has them",
                           EnumName(language), Plurals::Count(language));
    return {};
}

Texts ReadEnglish() {
    Texts english;
    const std::set<std::string> ownColumns = {"id", "english"};
    for (auto folder : {"Common/PreloadXml", "Common/Xml", "XmlConvert"})
        for (auto& file : fs::directory_iterator(SourcePath("content") / folder)) {
            if (file.path().stem().string().find("anguage") == std::string::npos) continue;
            pugi::xml_document document;
            EXPECT_TRUE(document.load_file(file.path().c_str())) << file;
            for (auto row : document.child("Root").children("Text")) {
                const std::string id = row.attribute("id").value(), text = row.attribute("english").value();
                SCOPED_TRACE(fmt::format("{}, text {}", file.path().filename().string(), id));
                EXPECT_FALSE(text.empty());
                EXPECT_EQ(english.try_emplace(id, text).first->second, text) << "one text has two wordings";
                for (auto cell : row.attributes())
                    EXPECT_TRUE(ownColumns.contains(cell.name()))
                        << cell.name() << " has a file of its own in content/Language, and \"python3 tools/language\" "
                        << "moves this text there";
            }
        }
    return english;
}

}  // namespace

TEST(LanguageFiles, EveryTextIsInEveryLanguageWithItsPlacesLinesAndPlurals) {
    const Texts english = ReadEnglish();
    EXPECT_GT(english.size(), 1000U);
    for (auto& file : fs::directory_iterator(SourcePath("content/Language"))) {
        const std::string name = file.path().stem();
        const auto language = FindEnum<SupportLanguage::Language>(name);
        ASSERT_TRUE(language) << name << " is no language of the game";

        pugi::xml_document document;
        const auto result = document.load_file(file.path().c_str());
        EXPECT_TRUE(result) << file << ": " << result.description() << " at byte " << result.offset;
        Texts texts;
        for (auto row : document.child("Root").children("Text")) {
            const std::string id = row.attribute("id").value();
            EXPECT_TRUE(texts.try_emplace(id, row.attribute("text").value()).second)
                << name << " has the text " << id << " twice";
        }

        for (auto& [id, source] : english) {
            if (const std::string& text = texts[id]; text.empty()) {
                ADD_FAILURE() << name << " lacks the text " << id << ": " << source;
            } else if (auto fault = WhatIsWrong(text, source, *language); !fault.empty()) {
                ADD_FAILURE() << fmt::format("{}, text {}: {}\n  {}\n  {}", name, id, fault, source, text);
            }
        }
    }
}
