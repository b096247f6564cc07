#include "client/program/ProgramOptions.h"

#include <strings.h>

#include "base/program/CommandLine.h"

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

std::string Workbench(std::string_view name) {
    if (name != "Test" && name != "BattleTest")
        throw std::invalid_argument(fmt::format("there is no workbench {}", name));
    return std::string(name);
}

constexpr CommandLine<ProgramOptions>::Word words[] = {
    {"--offscreen", "", "play without a window, in a world of its own",
     [](auto& options, auto) { options.isOffscreen = true; }},
    {"--server", "URL", "play on this server instead of one of the game's own",
     [](auto& options, auto value) { options.serverUrl = WebAddress(value); }},
    {"--data", "DIR", "keep the player's data there", [](auto& options, auto value) { options.dataFolder = value; }},
    {"--language", "NAME", "the language of the phone, such as Korean",
     [](auto& options, auto value) { options.locale = LocaleOf(value); }},
    {"--editor", "", "unlock what developers need", [](auto& options, auto) { options.isEditor = true; }},
    {"--scene", "NAME", "with --editor: begin in the workbench Test or BattleTest",
     [](auto& options, auto value) { options.firstScene = Workbench(value); }},
    {"--steps", "FILE", "play by the steps in this file, then end",
     [](auto& options, auto value) { options.stepsFile = value; }},
    {"--pictures", "DIR", "where the steps save pictures",
     [](auto& options, auto value) { options.pictureFolder = value; }},
    {"--skim", "'W H'", "play the steps for their pictures alone, on a screen of this size",
     [](auto& options, auto value) { options.skimSize = value; }},
    {"--help", "", "show this", [](auto& options, auto) { options.isHelp = true; }},
};

constexpr CommandLine<ProgramOptions> commandLine{words};

}  // namespace

ProgramOptions ProgramOptions::Read(std::span<const char* const> words) {
    auto options = commandLine.Read(words);
    if (options.firstScene != ProgramOptions().firstScene && !options.isEditor)
        throw std::invalid_argument("--scene needs --editor");
    return options;
}

std::string ProgramOptions::Help() {
    return "Emberstage, a game of lanes and lanterns.\n\n" + commandLine.Help();
}
