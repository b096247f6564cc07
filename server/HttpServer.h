#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <string>

struct HttpRequest {
    std::string method;  // "GET", "HEAD" or "POST"
    std::string path;    // "/ping", without what stands behind a question mark
    std::string body;
    std::string server = {};    // by which the client knows this one: "http://localhost:4000"
    std::string language = {};  // of who reads the answer, where the address names it: "?l=de"
    std::string notice = {};    // which of the board's notices is asked for: "?gid=Terms"
};

struct HttpAnswer {
    int status = 200;
    std::string body = {};
    std::shared_ptr<const std::string> file = {};  // in place of the body; all who load it share its memory
    std::string type = "application/octet-stream";
    std::chrono::milliseconds delay = {};  // before it is sent; others are served meanwhile
    bool isLost = false;                   // the connection breaks off instead
};

// Takes requests over HTTP and hands each to who answers its path. All connections share one thread.
class HttpServer {
public:
    static constexpr int loggedLetters = 100;  // of a path, which anybody can make long

    // May throw: then the error is logged, and the client hears only that there was one.
    using Handler = std::function<HttpAnswer(const HttpRequest&)>;

    // A process may mostly have 1,024 files open, and connections count as such.
    explicit HttpServer(size_t mostConnections = 900);
    ~HttpServer();

    // A path that ends with a slash stands for all below it too; the longest one that fits is asked. One request at a
    // time, so that no handler needs a lock.
    void Route(std::string path, Handler handler) { _routes[std::move(path)] = std::move(handler); }

    // Port 0 takes any that is free. Returns the address to reach it by; throws when the port is taken.
    std::string Open(const std::string& address, int port);
    void Run();   // until Stop
    void Stop();  // from any thread; connections that still stand break off

private:
    class Connections;

    HttpAnswer Answer(const HttpRequest& request) const;
    const Handler* Find(const std::string& path) const;

    std::unique_ptr<Connections> _connections;
    std::map<std::string, Handler> _routes;
};
