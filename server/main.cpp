#include <cstdio>
#include <cstdlib>
#include <thread>

#include "base/FindValue.h"
#include "base/Log.h"
#include "base/LogWatch.h"
#include "base/program/ProgramFolder.h"
#include "base/program/Settings.h"
#include "protocol/wire/Crypto.h"
#include "server/Configuration.h"
#include "server/Control.h"
#include "server/GameServer.h"
#include "server/HttpServer.h"
#include "server/Packs.h"
#include "server/ServerOptions.h"
#include "server/requests/Requests.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"
#include "tables/server/ServerTables.h"

namespace {

void EndWithInput() {
    while (std::getchar() != EOF) continue;
    std::_Exit(0);
}

// Loads the design tables from the packs, so that the server uses the same rules as the games that download them.
void LoadTables(const Packs& packs) {
    RegisterTables();
    RegisterServerTables();
    TableManager::SetSource([&packs](auto folder) { return packs.Tables(folder); });
    Log::LogEnable(false);  // the game logs the same messages when it loads them
    TableManager::LoadPreloadData();
    TableManager::LoadCommonData();
    TableManager::LoadData();
    Log::LogEnable(true);
}

void Serve(const ServerOptions& options) {
    PrintOnlyTrouble();  // otherwise, a request with a thousand unknown ids would log a thousand lines
    Settings::Load();
    Crypto::LoadKeys();

    HttpServer server;
    server.Route("/ping", [](const HttpRequest&) { return HttpAnswer{.body = "pong", .type = "text/plain"}; });

    const auto programFolder = ProgramFolder();
    const auto dataFolder = options.dataFolder.empty() ? programFolder / "data" : options.dataFolder;
    // Another user of the machine who could read the accounts could log in as their players.
    std::error_code unsupported;  // some file systems, such as that of a USB stick, have no permissions
    if (std::filesystem::create_directories(dataFolder))
        std::filesystem::permissions(dataFolder, std::filesystem::perms::owner_all, unsupported);
    GameServer game(dataFolder / "accounts.db", options.game);
    AddRequests(game);
    game.Serve(server);

    const std::string url = server.Open(options.address, options.port);
    Configuration configuration;
    configuration.Serve(server);
    Packs packs(programFolder / "packs");
    configuration.packChecksums = packs.Checksums();
    if (auto* rows = Util::FindValue(packs.Checksums(), "xmlconvert")) game.SetTablesChecksum(std::stoul(*rows));
    // Otherwise server and client would each follow the other's clock.
    if (options.game.isClientTime) configuration.environment.emplace("SERVERTIME_ENABLE", "0");
    packs.Serve(server);
    LoadTables(packs);
    if (options.isControlled) Control::Serve(server, game, configuration);

    std::puts(url.c_str());
    std::fflush(stdout);
    if (options.endsWithInput) std::thread(EndWithInput).detach();
    server.Run();
}

}  // namespace

// Prints the server's address and handles requests until the process is ended.
int main(int count, char** words) try {
    const auto options = ServerOptions::Read({words + 1, words + count});
    if (options.isHelp)
        std::fputs(ServerOptions::Help().c_str(), stdout);
    else
        Serve(options);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "emberstage-server: %s\n", error.what());
    return 1;
}
