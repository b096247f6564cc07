#pragma once

#include <deque>
#include <string>

#include "base/time/DateTime.h"
#include "engine/objects/Component.h"

class WebRequest;

// Rates the connection by a sample every few seconds. While it is good, nobody else needs to ask for the server.
class pingChecker : public Component {
public:
    enum class eLevel { bad, good };

    // A sample that takes activeSeconds or longer has failed. The next one comes after gElapseSeconds while the
    // connection is good, else after bElapseSeconds; 0 is never. It is good with fewer than badCount failures among the
    // last queueCount samples.
    void init(bool isActive, std::string addr, int activeSeconds, int gElapseSeconds, int bElapseSeconds,
              int queueCount, int badCount);

    eLevel GetLevel() const;
    int GetElapseSeconds() const;

    void Update() override;

    // Also by a server that has nothing at that address, but not by a gateway that cannot reach the server.
    static bool IsReached(const WebRequest& request);
    static void LogResult(const WebRequest& request);

private:
    Routine Request(std::string addr);
    void ResultPing(bool isResult);

    bool _isActive = false;
    std::deque<bool> _resultQueue;  // the latest samples, the oldest first
    std::string _addr;
    int _badCount = 0;
    int _queueCount = 0;
    int _activeSeconds = 0;
    int _gElapseSeconds = 0;
    int _bElapseSeconds = 0;
    DateTime _lastTime;
};
