#include "server/HttpServer.h"

#include <httplib.h>
#include <sys/socket.h>

#include <thread>

#include "base/Log.h"

namespace {

constexpr size_t longestBody = 16 << 20;
constexpr int patience = 60;  // seconds that a client may keep its connection without a request
// A connection keeps its thread for as long as it stands, and a game that loads opens 30 of them at once.
constexpr size_t mostConnections = 64;

}  // namespace

HttpServer::HttpServer() : _http(std::make_unique<httplib::Server>()) {
    _http->set_tcp_nodelay(true);
    _http->set_keep_alive_max_count(SIZE_MAX);
    _http->set_keep_alive_timeout(patience);
    _http->set_payload_max_length(longestBody);
    // The library's own options would let two servers share a port.
    _http->set_socket_options([this](int socket) {
        _listening = socket;
        int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    _http->new_task_queue = [] { return new httplib::ThreadPool(mostConnections); };
    auto answer = [this](const httplib::Request& request, httplib::Response& response) {
        auto answer = Answer({request.method, request.path, request.body, request.get_param_value("l")});
        Wait(answer.delay);
        response.status = answer.status;
        if (answer.isLost)
            response.set_content_provider(1, answer.type, [](size_t, size_t, auto&) { return false; });
        else
            response.set_content(std::move(answer.body), answer.type);
    };
    _http->Get(".*", answer);
    _http->Post(".*", answer);
}

HttpServer::~HttpServer() = default;

std::string HttpServer::Open(const std::string& address, int port) {
    if (port == 0)
        port = _http->bind_to_any_port(address);
    else if (!_http->bind_to_port(address, port))
        port = -1;
    if (port < 0) throw std::runtime_error(fmt::format("cannot listen at {}", address));
    // The library lets five connections wait to be taken. One more would try again only after a second.
    listen(_listening, mostConnections);
    return fmt::format("http://{}:{}", address, port);
}

void HttpServer::Run() {
    _http->listen_after_bind();
}

void HttpServer::Stop() {
    // Stopping has no effect before it runs.
    while (!_http->is_running()) std::this_thread::yield();
    _http->stop();
}

void HttpServer::Wait(std::chrono::milliseconds delay) const {
    const auto end = std::chrono::steady_clock::now() + delay;
    while (_http->is_running() && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
}

HttpAnswer HttpServer::Answer(const HttpRequest& request) try {
    // Paths stand in the log, where a line break would make a line of the sender's own.
    if (std::ranges::any_of(request.path, [](unsigned char letter) { return letter < ' ' || letter == 0x7F; }))
        return {.status = 400};
    std::lock_guard lock(_mutex);
    const Handler* handler = Find(request.path);
    return handler ? (*handler)(request) : HttpAnswer{.status = 404};
} catch (const std::exception& error) {
    Log::Error(fmt::format("{}: {}", request.path, error.what()));
    return {.status = 500};
}

const HttpServer::Handler* HttpServer::Find(const std::string& path) const {
    if (auto exact = _routes.find(path); exact != _routes.end()) return &exact->second;
    for (size_t end = path.rfind('/'); end != path.npos; end = end ? path.rfind('/', end - 1) : path.npos)
        if (auto above = _routes.find(path.substr(0, end + 1)); above != _routes.end()) return &above->second;
    return nullptr;
}
