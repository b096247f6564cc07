#include <httplib.h>

#include <filesystem>
#include <thread>

#include "Bench.h"
#include "protocol/requests/SessionRecords.h"
#include "protocol/wire/Crypto.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/MessageHelper.h"
#include "server/GameServer.h"
#include "server/HttpServer.h"
#include "server/requests/Requests.h"

namespace {

constexpr double mostMilliseconds = 0.5;  // 2,000 requests a second, with the client on the same core

// A request that the server has not seen before.
template <class Req>
std::string Frame(Req request, const std::string& requestKey) {
    static DateTime time(2024, 1, 1);
    request._time = time = time.AddMilliseconds(1);
    return Vorlith::MessageHelper::MakeMessage(Json::Write(Envelope{Json::Write(request), requestKey}), false, true);
}

const Bench::Topic topic("server", [] {
    Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = {}});
    const auto file = std::filesystem::temp_directory_path() / "emberstage-bench.db";
    std::filesystem::remove(file);
    GameServer game(file, {});
    AddRequests(game);
    HttpServer http;
    game.Serve(http);
    httplib::Client client(http.Open("127.0.0.1", 0));
    client.set_keep_alive(true);
    client.set_tcp_nodelay(true);
    std::thread running([&] { http.Run(); });
    auto post = [&](const char* path, const std::string& body) {
        return Vorlith::MessageHelper::GetMessage(client.Post(path, body, "")->body, true);
    };

    ConnectReq connect;
    connect._userKey = "player";
    const auto key = post("/api/Connect/", Frame(connect, "")).data.As<ConnectAck>()._requestKey;
    ClientSaveReq save;
    save._clientSaves = {{._type = ClientSave::Intro, ._value = "1"}};
    Bench::Compare(
        "request that stores something, by HTTP", [&] { post("/api/ClientSave/", Frame(save, key)); },
        mostMilliseconds);
    Bench::Compare(
        "request that reads something, by HTTP", [&] { post("/api/ClientSaveGet/", Frame(ClientSaveGetReq(), key)); },
        mostMilliseconds);

    client.stop();
    http.Stop();
    running.join();
    std::filesystem::remove(file);
});

}  // namespace
