#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>

#include <cstdlib>
#include <map>
#include <pugixml.hpp>
#include <regex>
#include <set>

#include "base/text/Plurals.h"
#include "base/text/TextFormat.h"
#include "client/core/Percentage.h"
#include "support/Paths.h"

// Checks the texts as they are written. The English ones are in the tables. Each other language has a file, which
// `python3 tools/language` brings up to date.

namespace fs = std::filesystem;

namespace {

using Texts = std::map<std::string, std::string>;  // by id

// Returns whether each plural has as many forms as the language needs.
bool HasAllForms(std::string_view text, SupportLanguage::Language language) {
    for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at) {
        auto bars = std::ranges::count(text.substr(at, text.find('}', at) - at), '|');
        if (bars > 0 && bars + 1 != Plurals::Count(language)) return false;
    }
    return true;
}

// A language may write "{0:0 %}" for "{0:P0}". An unknown format such as "{0:O %}" would show up unformatted.
bool HasKnownFormats(const std::string& text) try {
    static const std::regex format(R"(\{\d+:([^}|]+)\})");
    for (std::sregex_iterator at(text.begin(), text.end(), format), end; at != end; ++at)
        TextArgument(1).ToString((*at)[1].str());
    return true;
} catch (const std::invalid_argument&) {
    return false;
}

// The game formats some percentages itself, and those in the texts have to look the same.
bool HasOwnPercentages(const std::string& text, SupportLanguage::Language language) {
    static const std::regex share(R"(\{\d+:(P\d|[^}|]*%[^}|]*)\})"), place(R"(\{[^}|]*\})"), number("\\d+"),
        percentage("%\\d+|\\d+( |\u00a0|\u202f)?%(?!\\d)");
    std::string filled;
    for (std::sregex_iterator at(text.begin(), text.end(), share), end; at != end; ++at)
        filled += TextArgument(0.25).ToString((*at)[1].str()) + '\n';
    filled += std::regex_replace(std::regex_replace(text, share, ""), place, "25");
    for (std::sregex_iterator at(filled.begin(), filled.end(), percentage), end; at != end; ++at) {
        const std::string written = at->str();
        std::smatch digits;
        std::regex_search(written, digits, number);
        if (written != Percentage(digits.str(), language)) return false;
    }
    return true;
}

// Names may be the same in both languages: "Maren", "Happy hour". In other scripts only abbreviations may.
bool IsLeftInEnglish(const std::string& id, const std::string& text, SupportLanguage::Language language) {
    using enum SupportLanguage::Language;
    static const std::set inOtherLetters = {Hindi, Russian, Thai, Korean, Chinese, Chinese_Simple, Japanese};
    static const std::set<std::string> ownNames = {"100121", "58017", "58022", "58024", "58025",
                                                   "58026",  "58029", "58030", "58031", "58032"};
    const bool isOther = inOtherLetters.contains(language);
    const std::regex words(isOther ? "[A-Za-z]{3}" : "[A-Za-z]+[^A-Za-z]+[A-Za-z]+[^A-Za-z]+[A-Za-z]");
    return !ownNames.contains(id) && std::regex_search(std::regex_replace(text, std::regex("\\{[^}]*\\}"), "0"), words);
}

struct Translation {
    std::string text, source;  // source: the English text that was translated
};

std::string WhatIsWrong(const std::string& id, const Translation& translation, SupportLanguage::Language language) {
    auto& [text, source] = translation;
    if (PlaceholdersIn(text) != PlaceholdersIn(source)) return "its placeholders differ from those of the English text";
    if (!HasKnownFormats(text)) return "it has a number format that the game doesn't know";
    if (!HasOwnPercentages(text, language)) return "client/core/Percentage.cpp writes the percent sign differently";
    if (std::ranges::count(text, '\n') != std::ranges::count(source, '\n'))
        return "its line breaks differ from those of the English text";
    if (!HasAllForms(text, language))
        return fmt::format(
            "{} needs {} plural forms, in this order: zero, one, two, few, many, other (those that the language has)",
            EnumName(language), Plurals::Count(language));
    if (text == source && IsLeftInEnglish(id, text, language)) return "it is still in English: leave it empty instead";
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
                EXPECT_EQ(english.try_emplace(id, text).first->second, text) << "this id has two different texts";
                for (auto cell : row.attributes())
                    EXPECT_TRUE(ownColumns.contains(cell.name()))
                        << cell.name() << " has a file of its own in content/Language, and \"python3 tools/language\" "
                        << "moves this text there";
            }
        }
    return english;
}

}  // namespace

// The game shows untranslated texts in English. They only fail this test before a release.
TEST(LanguageFiles, TranslationsAreValidAndCompleteBeforeARelease) {
    const bool isRelease = std::getenv("RELEASE");
    const Texts english = ReadEnglish();
    EXPECT_GT(english.size(), 1000U);
    std::set<std::string> waitingTexts, waitingLanguages;
    for (auto& file : fs::directory_iterator(SourcePath("content/Language"))) {
        const std::string name = file.path().stem();
        const auto language = FindEnum<SupportLanguage::Language>(name);
        ASSERT_TRUE(language) << name << " is not a language of the game";

        pugi::xml_document document;
        const auto result = document.load_file(file.path().c_str());
        EXPECT_TRUE(result) << file << ": " << result.description() << " at byte " << result.offset;
        std::map<std::string, Translation> translations;
        for (auto row : document.child("Root").children("Text")) {
            const std::string id = row.attribute("id").value();
            const auto was = row.attribute("was");
            Translation translation = {row.attribute("text").value(), (was ? was : row.attribute("english")).value()};
            if (auto fault = WhatIsWrong(id, translation, *language); !translation.text.empty() && !fault.empty())
                ADD_FAILURE() << fmt::format("{}, text {}: {}\n  {}\n  {}", name, id, fault, translation.source,
                                             translation.text);
            EXPECT_TRUE(translations.try_emplace(id, std::move(translation)).second)
                << name << " has the text " << id << " twice";
        }

        for (auto& [id, source] : english) {
            auto& translation = translations[id];
            if (!translation.text.empty() && translation.source == source) continue;
            waitingTexts.insert(id);
            waitingLanguages.insert(name);
            if (isRelease) ADD_FAILURE() << fmt::format("{} has no up-to-date translation of {}: {}", name, id, source);
        }
    }
    if (!waitingTexts.empty())  // ./test repeats this line at its end
        fmt::print("To do: {}\n", FormatText("{0} {0:text waits|texts wait} for {1} {1:language|languages}",
                                             waitingTexts.size(), waitingLanguages.size()));
}
