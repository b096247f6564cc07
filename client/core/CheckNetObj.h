#pragma once

#include <cstdint>
#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Asks whether the server answers, once for each attempt that its owner starts.
class CheckNetObj : public Component {
public:
    using CallBack = Callback<void(bool isResult, CheckNetObj& probe)>;
    using AvailableCallBack = Callback<void(bool isAvailable)>;

    // Starts the first attempt. pingCallBack hears of the outcome of each; availableCallBack is kept for the owner's
    // final answer.
    void initPing(std::string addr, uint8_t count, CallBack pingCallBack, AvailableCallBack availableCallBack);

    bool IsRetry() const { return _count < _maxCount; }
    void OnRetry() { StartPing(); }

    AvailableCallBack _availableCallBack;

private:
    void StartPing();
    Routine Ping();

    CallBack _pingCallBack;
    uint8_t _maxCount = 0;
    uint8_t _count = 0;  // attempts so far
    std::string _addr;
};
