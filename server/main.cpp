#include <cstdio>
#include <cstdlib>
#include <stdexcept>
#include <thread>

#include "base/Settings.h"
#include "protocol/Crypto.h"
#include "server/Configuration.h"
#include "server/HttpServer.h"
#include "server/Packs.h"

namespace {

// Whoever started the server holds the other end, which also closes when they are killed. Then nobody waits for an
// answer any more, while stopping in good order would wait a minute for clients that are still connected.
void EndWithInput() {
    while (std::getchar() != EOF) continue;
    std::_Exit(0);
}

void Serve() {
    Settings::Load();
    Crypto::LoadKeys();

    HttpServer server;
    server.Route("/ping", [](const HttpRequest&) { return HttpAnswer{.body = "pong", .type = "text/plain"}; });

    const std::string url = server.Open("127.0.0.1", 0);
    Configuration configuration(url);
    configuration.Serve(server);
    Packs packs(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "packs");
    configuration.packChecksums = packs.Checksums();
    packs.Serve(server);

    std::puts(url.c_str());
    std::fflush(stdout);
    std::thread(EndWithInput).detach();
    server.Run();
}

}  // namespace

// Prints its address and answers until its standard input ends.
int main() try {
    Serve();
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "emberstage-server: %s\n", error.what());
    return 1;
}
