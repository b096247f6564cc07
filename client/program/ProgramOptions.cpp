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
    throw std::invalid_argument(fmt::format("unknown language {}; choose one of:{}", name, all));
}

std::string WebAddress(std::string_view text) {
    if (!text.starts_with("http://") && !text.starts_with("https://"))
        throw std::invalid_argument(fmt::format("{} does not begin with http:// or https://", text));
    while (text.ends_with('/')) text.remove_suffix(1);
    return std::string(text);
}

std::string Workbench(std::string_view name) {
    if (name != "Test" && name != "BattleTest")
        throw std::invalid_argument(fmt::format("unknown scene {}; --scene takes Test or BattleTest", name));
    return std::string(name);
}

constexpr CommandLine<ProgramOptions>::Option words[] = {
    {"--offscreen", "", "run without a window", [](auto& options, auto) { options.isOffscreen = true; }},
    {"--server", "URL", "play on this server instead of the game's own",
     [](auto& options, auto value) { options.serverUrl = WebAddress(value); }},
    {"--data", "DIR",
     "folder for the player's data (default: ~/.local/share/emberstage,\n"
     "                    or ~/.local/share/emberstage-repeatable with --offscreen or --steps)",
     [](auto& options, auto value) { options.dataFolder = value; }},
    {"--language", "NAME", "language for a new player, such as Korean",
     [](auto& options, auto value) { options.locale = LocaleOf(value); }},
    {"--editor", "", "unlock the developer tools", [](auto& options, auto) { options.isEditor = true; }},
    {"--scene", "NAME", "with --editor: start in the scene Test or BattleTest",
     [](auto& options, auto value) { options.firstScene = Workbench(value); }},
    {"--steps", "FILE", "play the steps in this file, then quit",
     [](auto& options, auto value) { options.stepsFile = value; }},
    {"--pictures", "DIR", "folder for the pictures that the steps take",
     [](auto& options, auto value) { options.pictureFolder = value; }},
    {"--skim", "'W H'", "run the steps only to take pictures, at this screen size",
     [](auto& options, auto value) { options.skimSize = value; }},
    {"--help", "", "show this help", [](auto& options, auto) { options.isHelp = true; }},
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
