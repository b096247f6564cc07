#include "engine/Web.h"

#include <chrono>

#include "engine/WebCurlTransport.h"

namespace {

std::unique_ptr<WebTransport> transport;
std::vector<WebRequest*> underWay;

}  // namespace

Shared<WebRequest> Web::Get(std::string url, WebOptions options) {
    return Send(MakeShared<WebRequest>(WebMethod::Get, std::move(url), "", std::move(options)));
}

Shared<WebRequest> Web::Head(std::string url, WebOptions options) {
    return Send(MakeShared<WebRequest>(WebMethod::Head, std::move(url), "", std::move(options)));
}

Shared<WebRequest> Web::Post(std::string url, std::string body, WebOptions options) {
    return Send(MakeShared<WebRequest>(WebMethod::Post, std::move(url), std::move(body), std::move(options)));
}

void Web::Update() {
    if (!underWay.empty()) transport->Update(0);
}

bool Web::WaitAll(double seconds) {
    using Clock = std::chrono::steady_clock;
    auto end = Clock::now() + std::chrono::duration<double>(seconds);
    int left = 0;
    while (!underWay.empty() && transport->Update(left)) {
        left = std::chrono::ceil<std::chrono::milliseconds>(end - Clock::now()).count();
        if (left <= 0) return false;
    }
    return true;
}

void Web::Start(std::unique_ptr<WebTransport> newTransport) {
    Stop();
    transport = newTransport ? std::move(newTransport) : std::make_unique<WebCurlTransport>();
}

void Web::Stop() {
    while (!underWay.empty()) underWay.back()->Cancel();
    transport.reset();
}

Shared<WebRequest> Web::Send(Shared<WebRequest> request) {
    if (!transport) Start();
    underWay.push_back(request.get());
    transport->Send(*request);
    return request;
}

void Web::Forget(WebRequest& request) {
    std::erase(underWay, &request);
}

void Web::Drop(WebRequest& request) {
    if (std::erase(underWay, &request)) transport->Drop(request);
}
