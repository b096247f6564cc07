#pragma once

#include <filesystem>
#include <span>
#include <string>

#include "base/numbers/Random.h"
#include "server/GameServer.h"

// What stands on the server's command line.
struct ServerOptions {
    // Throws std::invalid_argument, with a text for whoever started it.
    static ServerOptions Read(std::span<const char* const> words);
    static std::string Help();

    std::string address = "127.0.0.1";
    int port = 0;                           // any that is free
    std::filesystem::path dataFolder = {};  // beside the program when empty
    GameServer::Options game = {.seed = Util::GetRandom().Bits()};
    bool isControlled = false;
    bool endsWithInput = false;
    bool isHelp = false;
};
