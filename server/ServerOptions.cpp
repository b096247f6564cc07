#include "server/ServerOptions.h"

#include "base/numbers/Numbers.h"
#include "base/program/CommandLine.h"

namespace {

constexpr CommandLine<ServerOptions>::Word words[] = {
    {"--address", "IP", "listen there, and not only to this machine",
     [](auto& options, auto value) { options.address = value; }},
    {"--port", "NUMBER", "listen at this port",
     [](auto& options, auto value) { options.port = ParseNumber<uint16_t>(value); }},
    {"--data", "DIR", "keep the accounts there", [](auto& options, auto value) { options.dataFolder = value; }},
    {"--compress", "", "compress what is sent", [](auto& options, auto) { options.game.isCompressing = true; }},
    {"--testers", "", "let everyone do what only testers may",
     [](auto& options, auto) { options.game.permission = accountPermission::eType::ACCOUNT_TESTER; }},
    {"--client-time", "", "take the time from the requests, for runs that are the same each time",
     [](auto& options, auto) { options.game.isClientTime = true; }},
    {"--seed", "NUMBER", "draw the same in each run",
     [](auto& options, auto value) { options.game.seed = ParseNumber<int64_t>(value); }},
    {"--control", "", "let requests fail when /control/ is told to",
     [](auto& options, auto) { options.isControlled = true; }},
    {"--with-input", "", "end when the standard input does, as the game's own server has to",
     [](auto& options, auto) { options.endsWithInput = true; }},
    {"--help", "", "show this", [](auto& options, auto) { options.isHelp = true; }},
};
constexpr CommandLine<ServerOptions> commandLine{words};

}  // namespace

ServerOptions ServerOptions::Read(std::span<const char* const> words) {
    return commandLine.Read(words);
}

std::string ServerOptions::Help() {
    return "The server of Emberstage. It prints its address and runs until Ctrl-C.\n"
           "The accounts lie in the folder \"data\" beside this program, or where --data says.\n\n" +
           commandLine.Help();
}
