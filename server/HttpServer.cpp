#include "server/HttpServer.h"

#include <algorithm>
#include <stdexcept>

#include <fmt/format.h>

#include <boost/asio/as_tuple.hpp>
#include <boost/asio/buffer.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/core/tcp_stream.hpp>
#include <boost/beast/http.hpp>
#include <csignal>
#include <list>

#include "base/Log.h"

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = boost::beast::http;

using asio::use_awaitable;
using asio::ip::tcp;

namespace {

constexpr size_t maxBodyBytes = 256 << 10;
constexpr std::chrono::seconds idleTimeout{60};

using RequestReader = http::request_parser<http::string_body>;

// Checks only the header, so that no body is received unless its length is known beforehand.
http::status CheckHead(const http::request_header<>& head) {
    const bool isPost = head.method() == http::verb::post;
    if (!isPost && head.method() != http::verb::get && head.method() != http::verb::head)
        return http::status::method_not_allowed;
    if (head.count(http::field::content_encoding) > 0) return http::status::unsupported_media_type;
    if (head.count(http::field::transfer_encoding) > 0) return http::status::length_required;
    if (isPost && head.count(http::field::content_length) == 0) return http::status::length_required;
    return http::status::ok;
}

// Returns the HTTP status for the result of reading a request. Throws if the client is gone and can't receive an
// answer.
http::status CheckRead(const beast::error_code& error) {
    if (!error) return http::status::ok;
    if (error == http::error::body_limit) return http::status::payload_too_large;
    if (error == http::error::header_limit) return http::status::request_header_fields_too_large;
    const bool isOfHttp = error.category() == make_error_code(http::error::bad_method).category();
    if (!isOfHttp || error == http::error::end_of_stream) throw beast::system_error(error);
    return http::status::bad_request;
}

asio::awaitable<http::status> Read(beast::tcp_stream& stream, beast::flat_buffer& buffer, RequestReader& reader) {
    reader.body_limit(maxBodyBytes);
    auto [headError, headSize] =
        co_await http::async_read_header(stream, buffer, reader, asio::as_tuple(use_awaitable));
    auto status = CheckRead(headError);
    if (status == http::status::ok) status = CheckHead(reader.get());
    if (status != http::status::ok) co_return status;

    if (reader.get()[http::field::expect] == "100-continue") {
        const auto goOn = asio::buffer("HTTP/1.1 100 Continue\r\n\r\n", 25);
        co_await asio::async_write(stream, goOn, use_awaitable);
    }
    auto [error, size] = co_await http::async_read(stream, buffer, reader, asio::as_tuple(use_awaitable));
    co_return CheckRead(error);
}

// Returns a parameter of a query: for "l" in "a=1&l=de", it's "de". Doesn't unescape the value, because no parameter in
// use needs that.
std::string Parameter(std::string_view query, std::string_view name) {
    while (!query.empty()) {
        const std::string_view entry = query.substr(0, query.find('&'));
        if (entry.starts_with(name) && entry.substr(name.size()).starts_with('='))
            return std::string(entry.substr(name.size() + 1));
        query.remove_prefix(std::min(entry.size() + 1, query.size()));
    }
    return {};
}

HttpRequest Take(RequestReader& reader) {
    auto& request = reader.get();
    const std::string_view target(request.target().data(), request.target().size());
    const size_t pathEnd = std::min(target.find('?'), target.size());
    const std::string_view query = target.substr(std::min(pathEnd + 1, target.size()));
    // The game sends the address that it used to reach the server. The request itself may not show it: a proxy in
    // between may accept https and pass on another host name.
    std::string server = Parameter(query, "server");
    if (server.find("://") == server.npos) server = "http://" + std::string(request[http::field::host]);
    return {.method = std::string(request.method_string()),
            .path = std::string(target.substr(0, pathEnd)),
            .body = std::move(request.body()),
            .server = std::move(server),
            .language = Parameter(query, "l"),
            .notice = Parameter(query, "gid")};
}

}  // namespace

// All open connections. A new one is always accepted. If there are too many, the one that has been idle for longest is
// closed, so that nobody can keep others out by holding many connections.
class HttpServer::Connections {
public:
    Connections(const HttpServer& server, size_t maxConnections) : _server(server), _maxConnections(maxConnections) {}

    int Open(const std::string& address, int port) {
        const tcp::endpoint endpoint(asio::ip::make_address(address), static_cast<uint16_t>(port));
        _acceptor.open(endpoint.protocol());
        _acceptor.set_option(tcp::acceptor::reuse_address(true));
        _acceptor.bind(endpoint);
        _acceptor.listen();
        return _acceptor.local_endpoint().port();
    }
    void Run() {
        asio::co_spawn(_context, Accept(), asio::detached);
        _context.run();
    }
    void Stop() { _context.stop(); }

private:
    using Streams = std::list<beast::tcp_stream*>;

    // A connection's place in the list, which begins with the connection that has been idle for longest.
    class Place {
    public:
        Place(Streams& streams, beast::tcp_stream& stream)
            : _streams(streams), _place(streams.insert(streams.end(), &stream)) {}
        ~Place() { _streams.erase(_place); }
        Place(const Place&) = delete;
        Place& operator=(const Place&) = delete;

        void MarkActive() {
            _streams.splice(_streams.end(), _streams, _place);
            (*_place)->expires_after(idleTimeout);
        }

    private:
        Streams& _streams;
        const Streams::iterator _place;
    };

    asio::awaitable<void> Accept() {
        for (;;) {
            auto [error, socket] = co_await _acceptor.async_accept(asio::as_tuple(use_awaitable));
            if ((error || _streams.size() >= _maxConnections) && !_streams.empty()) _streams.front()->close();
            if (!error) asio::co_spawn(_context, Serve(std::move(socket)), asio::detached);
        }
    }

    // Ends with an exception if the client disconnects or is idle for too long. That's normal, so the exception isn't
    // logged.
    asio::awaitable<void> Serve(tcp::socket socket) {
        socket.set_option(tcp::no_delay(true));
        beast::tcp_stream stream(std::move(socket));
        Place place(_streams, stream);
        beast::flat_buffer buffer;
        for (bool isOpen = true; isOpen;) {
            place.MarkActive();
            RequestReader reader;
            const auto status = co_await Read(stream, buffer, reader);
            const bool isHead = reader.get().method() == http::verb::head;
            isOpen = status == http::status::ok && reader.keep_alive();
            HttpAnswer answer{.status = static_cast<int>(status)};
            if (status == http::status::ok) answer = _server.Answer(Take(reader));
            if (answer.isLost) isOpen = false;

            asio::steady_timer delay(_context, answer.delay);
            if (answer.delay > answer.delay.zero()) co_await delay.async_wait(use_awaitable);
            co_await Send(stream, place, std::move(answer), isHead, isOpen);
        }
        stream.socket().shutdown(tcp::socket::shutdown_send);
    }

    static asio::awaitable<void> Send(beast::tcp_stream& stream, Place& place, HttpAnswer answer, bool isHead,
                                      bool isOpen) {
        const std::string& body = answer.file ? *answer.file : answer.body;
        http::response<http::span_body<const char>> response(static_cast<http::status>(answer.status), 11);
        response.set(http::field::content_type, answer.type);
        // Otherwise a proxy might cache the answer, and then send old packs with new checksums, or an old time.
        response.set(http::field::cache_control, "no-store");
        response.keep_alive(isOpen);
        response.content_length(body.size() + answer.isLost);  // a lost answer has to look incomplete
        response.body() = {body.data(), body.size()};

        http::response_serializer<http::span_body<const char>> writer(response);
        writer.split(isHead || answer.isLost);
        while (writer.split() ? !writer.is_header_done() : !writer.is_done()) {
            place.MarkActive();
            co_await http::async_write_some(stream, writer, use_awaitable);
        }
    }

    const HttpServer& _server;
    const size_t _maxConnections;
    Streams _streams;
    asio::io_context _context{1};
    tcp::acceptor _acceptor{_context};
};

HttpServer::HttpServer(size_t maxConnections) : _connections(std::make_unique<Connections>(*this, maxConnections)) {
    std::signal(SIGPIPE, SIG_IGN);  // writing to a closed connection or log must not end the server
}

HttpServer::~HttpServer() = default;

std::string HttpServer::Open(const std::string& address, int port) try {
    const bool isIPv6 = address.find(':') != address.npos;
    return fmt::format("http://{}:{}", isIPv6 ? '[' + address + ']' : address, _connections->Open(address, port));
} catch (const beast::system_error& error) {
    throw std::runtime_error(fmt::format("cannot listen on {}, port {}: {}", address, port, error.code().message()));
}

void HttpServer::Run() {
    _connections->Run();
}

void HttpServer::Stop() {
    _connections->Stop();
}

HttpAnswer HttpServer::Answer(const HttpRequest& request) const {
    auto fail = [&](int status, const std::exception& error) {
        Log::Error(fmt::format("{:.{}}: {}", request.path, maxLoggedLetters, error.what()));
        return HttpAnswer{.status = status};
    };
    try {
        const Handler* handler = Find(request.path);
        return handler ? (*handler)(request) : HttpAnswer{.status = 404};
    } catch (const std::system_error& error) {
        return fail(error.code() == std::errc::no_space_on_device ? 507 : 500, error);
    } catch (const std::exception& error) {
        return fail(500, error);
    }
}

const HttpServer::Handler* HttpServer::Find(const std::string& path) const {
    if (auto exact = _routes.find(path); exact != _routes.end()) return &exact->second;
    for (size_t end = path.rfind('/'); end != path.npos; end = end ? path.rfind('/', end - 1) : path.npos)
        if (auto above = _routes.find(path.substr(0, end + 1)); above != _routes.end()) return &above->second;
    return nullptr;
}
