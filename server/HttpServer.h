#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <string>

struct HttpRequest {
    std::string method;  // "GET", "HEAD" or "POST"
    std::string path;    // "/ping", without the query
    std::string body;
    std::string server = {};    // the address by which the client knows this server: "http://localhost:4000"
    std::string language = {};  // the reader's language, if the URL states it: "?l=de"
    std::string notice = {};    // the requested notice of the board: "?gid=Terms"
};

struct HttpAnswer {
    int status = 200;
    std::string body = {};
    std::shared_ptr<const std::string> file = {};  // replaces the body; all clients that load it share its memory
    std::string type = "application/octet-stream";
    std::chrono::milliseconds delay = {};  // before the answer is sent; doesn't delay other clients
    bool isLost = false;                   // breaks the connection instead of sending the whole answer
};

// Receives requests over HTTP and passes each to the handler for its path. All connections share one thread.
class HttpServer {
public:
    static constexpr int maxLoggedLetters = 100;  // of a path, because clients can send very long ones

    // May throw. The error is then logged, and the client learns only whether the disk is full.
    using Handler = std::function<HttpAnswer(const HttpRequest&)>;

    // Most systems let a process have 1,024 open files, and connections count as files.
    explicit HttpServer(size_t maxConnections = 900);
    ~HttpServer();

    // Sets the handler for a path. A path that ends with a slash includes everything below it; the longest match wins.
    // Handlers run one at a time, so they need no locks.
    void Route(std::string path, Handler handler) { _routes[std::move(path)] = std::move(handler); }

    // Port 0 picks any free port. Returns the server's URL. Throws if the port is taken.
    std::string Open(const std::string& address, int port);
    void Run();   // returns after Stop
    void Stop();  // can be called from any thread; breaks all open connections

private:
    class Connections;

    HttpAnswer Answer(const HttpRequest& request) const;
    const Handler* Find(const std::string& path) const;

    std::unique_ptr<Connections> _connections;
    std::map<std::string, Handler> _routes;
};
