#include "server/ServerOptions.h"

#include "base/numbers/Numbers.h"
#include "base/program/CommandLine.h"

namespace {

constexpr CommandLine<ServerOptions>::Option words[] = {
    {"--address", "IP", "address to listen on (default: this machine only)",
     [](auto& options, auto value) { options.address = value; }},
    {"--port", "NUMBER", "port to listen on (default: any free port)",
     [](auto& options, auto value) { options.port = ParseNumber<uint16_t>(value); }},
    {"--data", "DIR", "folder for the accounts", [](auto& options, auto value) { options.dataFolder = value; }},
    {"--compress", "", "compress responses and requests",
     [](auto& options, auto) { options.game.isCompressing = true; }},
    {"--testers", "", "give every player a tester's rights",
     [](auto& options, auto) { options.game.permission = accountPermission::eType::ACCOUNT_TESTER; }},
    {"--client-time", "", "take the time from the requests, to repeat a run",
     [](auto& options, auto) { options.game.isClientTime = true; }},
    {"--seed", "NUMBER", "seed for random draws, to repeat a run",
     [](auto& options, auto value) { options.game.seed = ParseNumber<int64_t>(value); }},
    {"--control", "", "let tests make requests fail, through /control/",
     [](auto& options, auto) { options.isControlled = true; }},
    {"--with-input", "", "quit when standard input closes, as the game's own server does",
     [](auto& options, auto) { options.endsWithInput = true; }},
    {"--help", "", "show this help", [](auto& options, auto) { options.isHelp = true; }},
};
constexpr CommandLine<ServerOptions> commandLine{words};

}  // namespace

ServerOptions ServerOptions::Read(std::span<const char* const> words) {
    return commandLine.Read(words);
}

std::string ServerOptions::Help() {
    return "The Emberstage server. It prints its address and runs until you press Ctrl-C.\n"
           "Accounts are kept in the folder \"data\" beside this program, unless you choose another with --data.\n\n" +
           commandLine.Help();
}
