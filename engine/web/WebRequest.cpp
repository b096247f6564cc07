#include "engine/web/WebRequest.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "engine/web/Web.h"

WebRequest::WebRequest(WebMethod method, std::string url, std::string body, WebOptions options)
    : _method(method), _url(std::move(url)), _sentBody(std::move(body)), _options(std::move(options)) {}

WebRequest::~WebRequest() {
    Cancel();
}

void WebRequest::Cancel() {
    if (_isDone) return;
    Web::Drop(*this);
    _isDone = true;
    _answer = {.error = "cancelled"};
}

std::string WebRequest::Failure() const {
    return Error().empty() ? fmt::format("status {}", Status()) : Error();
}

void WebRequest::Finish(WebAnswer answer) {
    if (_isDone) return;
    _answer = std::move(answer);
    _hasAnswer = true;
    Web::Arrive(*this);
}

void WebRequest::End() {
    if (_isDone) return;
    // The handler may release the last reference to this request.
    auto self = shared_from_this();
    _isDone = true;
    auto whenDone = std::exchange(_options.whenDone, nullptr);
    if (!whenDone) return;
    try {
        whenDone();
    } catch (const std::exception& error) {
        Log::Error(fmt::format("Answer of {}: {}", _url, error.what()));
    }
}
