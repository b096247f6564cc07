#include <gtest/gtest.h>
#include "server/HttpServer.h"

#include <httplib.h>

#include <thread>

#include "server/Configuration.h"
#include "server/Packs.h"
#include "support/LogLines.h"
#include "support/TestFolder.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"

namespace {

// A connection that can send anything.
class RawConnection {
public:
    explicit RawConnection(const std::string& url) : _socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        address.sin_port = htons(std::stoi(url.substr(url.rfind(':') + 1)));
        const timeval patience{.tv_sec = 5, .tv_usec = 0};
        for (int direction : {SO_SNDTIMEO, SO_RCVTIMEO})
            setsockopt(_socket, SOL_SOCKET, direction, &patience, sizeof patience);
        isOpen = connect(_socket, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0;
    }
    ~RawConnection() { close(_socket); }
    RawConnection(const RawConnection&) = delete;
    RawConnection& operator=(const RawConnection&) = delete;

    // Returns the first line of the response: "HTTP/1.1 200 OK".
    std::string Ask(const std::string& request) {
        send(_socket, request.data(), request.size(), MSG_NOSIGNAL);
        std::string line;
        for (char letter; recv(_socket, &letter, 1, 0) == 1 && letter != '\r';) line += letter;
        return line;
    }

    bool isOpen;

private:
    int _socket;
};

}  // namespace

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

    HttpServer server{50};  // the maximum number of connections
    std::string url;
    std::thread running;
};

TEST_F(HttpServerTest, RoutesRequestsByPath) {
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
        << "two servers can't share a port";
}

TEST_F(HttpServerTest, TheNoticeBoardUsesTheReadersLanguage) {
    RegisterTables();
    TableManager::SetSource([](auto) {
        return std::vector<TableFile>{{"commonLanguage", R"(<Root><a id="100141" english="Notices" german="Aushang"/>
                                                                  <a id="100142" english="None"/>
                                                                  <a id="100146" english="Privacy"/>
                                                                  <a id="100147" english="Kept"/></Root>)"}};
    });
    TableManager::LoadPreloadData();
    const Configuration configuration;
    configuration.Serve(server);
    httplib::Client client(url);
    EXPECT_NE(client.Get("/board?ppk=key&l=de")->body.find("<h1>Aushang</h1><p>None</p>"), std::string::npos);
    EXPECT_NE(client.Get("/board/?l=xx")->body.find("<h1>Notices</h1>"), std::string::npos);
    EXPECT_NE(client.Get("/board/a/?l=de&gid=Privacy")->body.find("<h1>Privacy</h1><p>Kept</p>"), std::string::npos);
    TableManager::ClearData();
}

TEST_F(HttpServerTest, TheConfigurationRepeatsTheAddressThatTheGameUsed) {
    const Configuration configuration;
    configuration.Serve(server);
    httplib::Client client(url);
    auto expect = [&](const std::string& file, std::initializer_list<const char*> values) {
        const auto answer = client.Get("/configuration/" + file, {{"Host", "[::1]:4000"}});
        for (auto* value : values) EXPECT_NE(answer->body.find(value), std::string::npos) << file << ' ' << value;
        EXPECT_EQ(answer->get_header_value("Cache-Control"), "no-store");
    };
    expect("Environment.xml", {"\"http://[::1]:4000/patch/\""});
    expect("Connect.xml", {"\"HTTPS\" Value=\"0\"", "\"[::1]:4000/\"", "\"http://[::1]:4000/ping\""});
    // Behind a reverse proxy that takes https, forwards the requests below a folder and sends its own name as the host.
    const std::string game = "?client=1&server=https://game.example/stage";
    expect("Environment.xml" + game, {"\"https://game.example/stage/patch/\""});
    expect("Connect.xml" + game,
           {"\"HTTPS\" Value=\"1\"", "\"game.example/stage/\"", "\"https://game.example/stage/ping\""});
}

TEST_F(HttpServerTest, ServesThePacksItHasAnnounced) {
    TestFolder folder;
    folder.Write("common.zip", "old");
    const Packs packs(folder.path);
    packs.Serve(server);
    folder.Write("common.zip", "built anew under the running server");
    EXPECT_EQ(httplib::Client(url).Get("/patch/android/common.zip")->body, "old");
}

TEST_F(HttpServerTest, AcceptsOnlyPlainBodiesOfAKnownLength) {
    struct {
        const char* head;
        const char* answer;
    } cases[] = {
        {"POST /echo HTTP/1.1\r\nContent-Length: 2\r\n\r\nhi", "HTTP/1.1 200 OK"},
        {"POST /echo HTTP/1.1\r\nContent-Length: 2\r\nExpect: 100-continue\r\n\r\n", "HTTP/1.1 100 Continue"},
        {"POST /echo HTTP/1.1\r\n\r\n", "HTTP/1.1 411 Length Required"},
        {"POST /echo HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n2\r\nhi\r\n0\r\n\r\n",
         "HTTP/1.1 411 Length Required"},
        {"POST /echo HTTP/1.1\r\nContent-Length: 2\r\nContent-Encoding: gzip\r\n\r\nhi",
         "HTTP/1.1 415 Unsupported Media Type"},
        {"POST /echo HTTP/1.1\r\nContent-Length: 2000000\r\n\r\n", "HTTP/1.1 413 Payload Too Large"},
        {"PUT /echo HTTP/1.1\r\nContent-Length: 2\r\n\r\nhi", "HTTP/1.1 405 Method Not Allowed"},
        {"GET /a\nb HTTP/1.1\r\n\r\n", "HTTP/1.1 400 Bad Request"},
    };
    for (auto& [head, answer] : cases) EXPECT_EQ(RawConnection(url).Ask(head), answer) << head;
}

TEST_F(HttpServerTest, SendsTheBodyOnceDespiteRepeatedRanges) {
    httplib::Client client(url);
    EXPECT_EQ(client.Get("/packs/a", {{"Range", "bytes=0-,0-,0-"}})->body, "/packs/a");
    auto head = client.Head("/packs/a");
    EXPECT_EQ(head->get_header_value("Content-Length") + head->body, "8");
}

TEST_F(HttpServerTest, ServesNewConnectionsEvenWhenManyAreHeldOpen) {
    std::list<RawConnection> idle;
    for (int i = 0; i < 100; ++i) EXPECT_TRUE(idle.emplace_back(url).isOpen);
    EXPECT_EQ(RawConnection(url).Ask("GET /name HTTP/1.1\r\n\r\n"), "HTTP/1.1 200 OK");
    EXPECT_EQ(idle.front().Ask(""), "") << "the longest idle one has made room";
    EXPECT_EQ(idle.back().Ask("GET /name HTTP/1.1\r\n\r\n"), "HTTP/1.1 200 OK");
}

TEST(HttpServer, QueuesAllConnectionsOfALoadingGame) {
    HttpServer server;
    const std::string url = server.Open("127.0.0.1", 0);
    // Nothing accepts connections before Run, so a connection that doesn't fit into the queue would wait in vain.
    std::list<RawConnection> connections;
    for (int i = 0; i < 30 && !HasFailure(); ++i)
        EXPECT_TRUE(connections.emplace_back(url).isOpen) << "connection " << i;
}
