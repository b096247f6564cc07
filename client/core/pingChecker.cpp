#include "client/core/pingChecker.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "base/time/GameClock.h"
#include "engine/web/Web.h"

void pingChecker::init(bool isActive, std::string addr, int activeSeconds, int gElapseSeconds, int bElapseSeconds,
                       int queueCount, int badCount) {
    _isActive = isActive;
    _addr = std::move(addr);
    _activeSeconds = activeSeconds;
    _gElapseSeconds = gElapseSeconds;
    _bElapseSeconds = bElapseSeconds;
    _queueCount = queueCount;
    _badCount = badCount;
}

pingChecker::eLevel pingChecker::GetLevel() const {
    if (!_isActive || std::ssize(_resultQueue) < _queueCount) return eLevel::bad;
    return std::ranges::count(_resultQueue, false) < _badCount ? eLevel::good : eLevel::bad;
}

int pingChecker::GetElapseSeconds() const {
    return GetLevel() == eLevel::good ? _gElapseSeconds : _bElapseSeconds;
}

void pingChecker::Update() {
    if (!_isActive || _addr.empty() || GetElapseSeconds() <= 0) return;
    auto now = Util::GetCurrentTime();
    double passed = (now - _lastTime).TotalSeconds();
    // If the clock has been set back, check again at once, rather than keep the old rating until the clock has caught
    // up.
    if (passed >= 0 && passed <= GetElapseSeconds()) return;
    _lastTime = now;
    Run(Request(_addr));
}

Routine pingChecker::Request(std::string addr) {
    auto start = Util::GetCurrentTime();
    auto request = Web::Get(addr);
    co_await request;

    double elapsed = (Util::GetCurrentTime() - start).TotalSeconds();
    bool isInTime = elapsed < _activeSeconds;
    if (!isInTime)
        Log::Normal(fmt::format("www Request TotalSeconds >= _activeSeconds - {}, {}", elapsed, addr));
    else
        LogResult(*request);
    ResultPing(isInTime && IsReached(*request));
}

bool pingChecker::IsReached(const WebRequest& request) {
    return request.Error().empty() && request.Status() < 500;
}

void pingChecker::LogResult(const WebRequest& request) {
    if (IsReached(request))
        Log::Normal(fmt::format("{} {}", Util::gettimestamp(), request.Url()));
    else
        Log::Normal(fmt::format("www Request Error - {}, {}", request.Failure(), request.Url()));
}

void pingChecker::ResultPing(bool isResult) {
    if (std::ssize(_resultQueue) >= _queueCount && !_resultQueue.empty()) _resultQueue.pop_front();
    _resultQueue.push_back(isResult);
}
