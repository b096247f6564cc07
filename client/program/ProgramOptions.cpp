#include "client/program/ProgramOptions.h"

#include <strings.h>

namespace {

struct Language {
    const char *name, *locale;
};
constexpr Language languages[] = {
    {"English", "en_US"},    {"French", "fr_FR"},     {"German", "de_DE"},   {"Hindi", "hi_IN"},
    {"Indonesian", "id_ID"}, {"Italian", "it_IT"},    {"Japanese", "ja_JP"}, {"Korean", "ko_KR"},
    {"Portuguese", "pt_BR"}, {"Russian", "ru_RU"},    {"Spanish", "es_ES"},  {"Thai", "th_TH"},
    {"Turkish", "tr_TR"},    {"Vietnamese", "vi_VN"}, {"Chinese", "zh_TW"},  {"Chinese_Simple", "zh_CN"},
};

std::string LocaleOf(const char* name) {
    std::string all;
    for (auto& language : languages) {
        if (strcasecmp(language.name, name) == 0) return language.locale;
        all += fmt::format(" {}", language.name);
    }
    throw std::invalid_argument(fmt::format("there is no language {}, but these:{}", name, all));
}

std::string WebAddress(std::string_view text) {
    if (!text.starts_with("http://") && !text.starts_with("https://"))
        throw std::invalid_argument(fmt::format("{} does not begin with http:// or https://", text));
    while (text.ends_with('/')) text.remove_suffix(1);
    return std::string(text);
}

struct Option {
    std::string_view name, value, help;
    void (*take)(ProgramOptions& options, const char* value);
};

constexpr Option known[] = {
    {"--offscreen", "", "play without a window", [](auto& options, auto) { options.isOffscreen = true; }},
    {"--server", "URL", "play on this server instead of one of the game's own",
     [](auto& options, auto value) { options.serverUrl = WebAddress(value); }},
    {"--data", "DIR", "keep the player's data there", [](auto& options, auto value) { options.dataFolder = value; }},
    {"--language", "NAME", "the language of the phone, such as Korean",
     [](auto& options, auto value) { options.locale = LocaleOf(value); }},
    {"--editor", "", "unlock what developers need", [](auto& options, auto) { options.isEditor = true; }},
    {"--steps", "FILE", "play by the steps in this file, then end",
     [](auto& options, auto value) { options.stepsFile = value; }},
    {"--pictures", "DIR", "where the steps save pictures",
     [](auto& options, auto value) { options.pictureFolder = value; }},
    {"--help", "", "show this", [](auto& options, auto) { options.isHelp = true; }},
};

const Option& Find(std::string_view word) {
    for (auto& option : known)
        if (option.name == word) return option;
    throw std::invalid_argument(fmt::format("there is no option {}; --help lists them all", word));
}

}  // namespace

ProgramOptions ProgramOptions::Read(std::span<const char* const> words) {
    ProgramOptions options;
    for (size_t i = 0; i < words.size(); ++i) {
        const Option& option = Find(words[i]);
        if (!option.value.empty() && ++i == words.size())
            throw std::invalid_argument(fmt::format("{} needs a {}", option.name, option.value));
        option.take(options, words[i]);
    }
    return options;
}

std::string ProgramOptions::Help() {
    std::string text = "Emberstage, a game of lanes and lanterns.\n\n";
    for (auto& option : known)
        text += fmt::format("  {:<18}{}\n", fmt::format("{} {}", option.name, option.value), option.help);
    return text;
}
