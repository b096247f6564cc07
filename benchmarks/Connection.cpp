#include <thread>

#include "Bench.h"
#include "base/Log.h"
#include "client/account/AccountRequests.h"
#include "client/connection/ConnectionHooks.h"
#include "engine/Engine.h"
#include "engine/web/Web.h"
#include "protocol/wire/Crypto.h"
#include "protocol/wire/Json.h"
#include "protocol/wire/MessageHelper.h"
#include "server/HttpServer.h"

namespace {

// Answers every request with success.
class Server {
public:
    Server() {
        AckParam ack;
        ack._result = AckParam::STATE_SUCCESS;
        const HttpAnswer answer{.body = Vorlith::MessageHelper::MakeMessage(Json::Write(ack), false, true)};
        _http.Route("/", [answer](auto&) { return answer; });
        url = _http.Open("127.0.0.1", 0);
        _thread = std::thread([this] { _http.Run(); });
    }
    ~Server() {
        _http.Stop();
        _thread.join();
    }

    std::string url;

private:
    HttpServer _http;
    std::thread _thread;
};

const Bench::Topic topic("connection", [] {
    Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = {}});
    ConnectionHooks::Get().adId = [] { return std::string(); };
    Log::LogEnable(false);
    Server server;
    Web::Start();
    Web::SetWaiting(true);
    WebConnector::setConnectInfo(false, server.url.substr(7) + "/", 0);
    WebConnector::setConnectPingInfo(server.url + "/ping", 0);
    WebConnector::Start();

    auto isUnderWay = [] { return !WebConnector::GetClearState(); };
    auto request = [&] {
        WebConnector::Instance().Add<WWWClientSave>().Req();
        while (isUnderWay()) Engine::Frame(0);
    };
    // The connector pings the server before it sends the request, so it needs two exchanges.
    auto bare = [&] {
        for (int i = 0; i < 2; ++i) {
            auto exchange = Web::Post(server.url + "/api/ClientSave/", std::string(600, 'x'));
            while (!exchange->IsDone()) Engine::Frame(0);
        }
    };
    Bench::Compare("request by the connector / two bare exchanges", request, bare);
    Web::Stop();
});

}  // namespace
