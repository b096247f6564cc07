#include "engine/web/Web.h"

#include <chrono>

#include "base/Log.h"
#include "engine/web/WebCurlTransport.h"

namespace {

std::unique_ptr<WebTransport> transport;
std::vector<WebRequest*> underWay;  // in the order of sending

constexpr double maxWait = 60;  // in seconds; longer than the timeout of any request except a pack's
bool isWaiting = false, isHolding = false;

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
    if (underWay.empty()) return;
    if (!isWaiting)
        transport->Update(0);
    else if (!WaitAll(maxWait))
        Log::Warning("A frame began before all answers were in");
}

bool Web::WaitAll(double seconds) {
    using Clock = std::chrono::steady_clock;
    auto end = Clock::now() + std::chrono::duration<double>(seconds);
    auto isMissing = [](WebRequest* request) { return !request->_hasAnswer; };

    isHolding = true;
    int left = 0;
    while (left >= 0 && std::any_of(underWay.begin(), underWay.end(), isMissing) && transport->Update(left))
        left = std::chrono::floor<std::chrono::milliseconds>(end - Clock::now()).count();
    isHolding = false;

    // Collect the answered requests first, because the handlers may send and cancel requests.
    std::vector<std::weak_ptr<WebRequest>> answered;
    for (auto* request : underWay)
        if (request->_hasAnswer) answered.push_back(request->weak_from_this());
    for (auto& request : answered)
        if (auto held = request.lock()) Arrive(*held);
    return left >= 0;
}

void Web::SetWaiting(bool isNowWaiting) {
    isWaiting = isNowWaiting;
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

void Web::Arrive(WebRequest& request) {
    if (isHolding) return;
    std::erase(underWay, &request);
    request.End();
}

void Web::Drop(WebRequest& request) {
    if (std::erase(underWay, &request)) transport->Drop(request);
}
