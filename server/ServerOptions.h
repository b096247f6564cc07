#pragma once

#include <filesystem>
#include <span>
#include <string>

#include "base/numbers/Random.h"
#include "server/GameServer.h"

// The options on the server's command line.
struct ServerOptions {
    // Throws std::invalid_argument, with a message for the user.
    static ServerOptions Read(std::span<const char* const> words);
    static std::string Help();

    std::string address = "127.0.0.1";
    int port = 0;                           // 0 for any free port
    std::filesystem::path dataFolder = {};  // if empty, a folder beside the program
    GameServer::Options game = {.seed = Util::GetRandom().Bits()};
    bool isControlled = false;
    bool endsWithInput = false;
    bool isHelp = false;
};
