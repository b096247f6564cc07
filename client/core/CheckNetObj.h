#pragma once

#include <cstdint>
#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Checks whether the server responds. After each attempt, its owner decides whether to make another one.
class CheckNetObj : public Component {
public:
    using CallBack = Callback<void(bool isResult, CheckNetObj& probe)>;
    using AvailableCallBack = Callback<void(bool isAvailable)>;

    // Starts the first attempt. pingCallBack is called with the result of each attempt. availableCallBack is only
    // stored here, so that the owner can report the final result.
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
