#include "client/core/CheckNetObj.h"

#include "client/core/pingChecker.h"
#include "engine/web/Web.h"

void CheckNetObj::initPing(std::string addr, uint8_t count, CallBack pingCallBack,
                           AvailableCallBack availableCallBack) {
    _addr = std::move(addr);
    _maxCount = count;
    _count = 0;
    _pingCallBack = std::move(pingCallBack);
    _availableCallBack = std::move(availableCallBack);
    StartPing();
}

void CheckNetObj::StartPing() {
    ++_count;
    Run(Ping());
}

Routine CheckNetObj::Ping() {
    if (_count > 1) co_await RealSeconds{1};
    auto request = Web::Get(_addr);
    co_await request;
    pingChecker::LogResult(*request);
    _pingCallBack(pingChecker::IsReached(*request), *this);
}
