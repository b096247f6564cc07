#include "server/HttpServer.h"

#include <httplib.h>

#include <thread>

#include "server/Configuration.h"
#include "support/LogLines.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"

class HttpServerTest : public testing::Test {
protected:
    HttpServerTest() {
        server.Route("/name", [](auto&) { return HttpAnswer{.body = "exact"}; });
        server.Route("/packs/", [](auto& request) { return HttpAnswer{.body = request.path}; });
        server.Route("/echo", [](auto& request) { return HttpAnswer{.body = request.method + request.body}; });
        server.Route("/broken", [](auto&) -> HttpAnswer { throw std::runtime_error("what only the log may tell"); });
        url = server.Open("127.0.0.1", 0);
        running = std::thread([this] { server.Run(); });
    }
    ~HttpServerTest() override {
        server.Stop();
        running.join();
    }

    HttpServer server;
    std::string url;
    std::thread running;
};

TEST_F(HttpServerTest, AsksWhoeverStandsForThePath) {
    LogLines log;
    httplib::Client client(url);
    client.set_keep_alive(true);
    client.set_tcp_nodelay(true);

    struct {
        const char* path;
        int status;
        const char* body;
    } cases[] = {
        {"/name?not=this", 200, "exact"},
        {"/name/below", 404, ""},
        {"/packs/a/b.zip", 200, "/packs/a/b.zip"},
        {"/packs/", 200, "/packs/"},
        {"/packs", 404, ""},
        {"/broken", 500, ""},
        {"/", 404, ""},
    };
    for (auto& [path, status, body] : cases) {
        auto answer = client.Get(path);
        ASSERT_TRUE(answer) << path;
        EXPECT_EQ(answer->status, status) << path;
        EXPECT_EQ(answer->body, body) << path;
    }
    EXPECT_EQ(log.Count("what only the log may tell"), 1);

    std::string bytes("\0\xff", 2);
    EXPECT_EQ(client.Post("/echo", bytes, "application/octet-stream")->body, "POST" + bytes);
    EXPECT_THROW(HttpServer().Open("127.0.0.1", std::stoi(url.substr(url.rfind(':') + 1))), std::runtime_error)
        << "two servers at one port";
}

TEST_F(HttpServerTest, TheNoticeBoardSpeaksTheReadersLanguage) {
    RegisterTables();
    TableManager::SetSource([](auto) {
        return std::vector<TableFile>{{"commonLanguage", R"(<Root><a id="100141" english="Notices" german="Aushang"/>
                                                                  <a id="100142" english="None"/></Root>)"}};
    });
    TableManager::LoadPreloadData();
    const Configuration configuration(url);
    configuration.Serve(server);
    httplib::Client client(url);
    EXPECT_NE(client.Get("/board?ppk=key&l=de")->body.find("<h1>Aushang</h1><p>None</p>"), std::string::npos);
    EXPECT_NE(client.Get("/board/?l=xx")->body.find("<h1>Notices</h1>"), std::string::npos);
    TableManager::ClearData();
}

TEST(HttpServer, LetsAllConnectionsOfALoadingGameWaitToBeTaken) {
    HttpServer server;
    const std::string url = server.Open("127.0.0.1", 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(std::stoi(url.substr(url.rfind(':') + 1)));

    // Nobody takes them before Run: one that finds no room waits in vain.
    std::vector<int> sockets;
    for (int i = 0; i < 30 && !HasFailure(); ++i) {
        const int connection = sockets.emplace_back(socket(AF_INET, SOCK_STREAM, 0));
        const timeval patience{.tv_sec = 2, .tv_usec = 0};
        setsockopt(connection, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
        EXPECT_EQ(connect(connection, reinterpret_cast<sockaddr*>(&address), sizeof address), 0) << "connection " << i;
    }
    for (int connection : sockets) close(connection);
    std::thread running([&] { server.Run(); });
    server.Stop();
    running.join();
}
