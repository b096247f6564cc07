#pragma once

#include <deque>
#include <string>

#include "base/time/DateTime.h"
#include "engine/objects/Component.h"

class WebRequest;

// Rates the connection by sending a test request every few seconds. While the rating is good, other code needn't check
// whether the server responds.
class pingChecker : public Component {
public:
    enum class eLevel { bad, good };

    // A test request that takes activeSeconds or longer has failed. The next one follows after gElapseSeconds if the
    // connection is good, otherwise after bElapseSeconds; 0 means never. The connection is good if fewer than badCount
    // of the last queueCount test requests have failed.
    void init(bool isActive, std::string addr, int activeSeconds, int gElapseSeconds, int bElapseSeconds,
              int queueCount, int badCount);

    eLevel GetLevel() const;
    int GetElapseSeconds() const;

    void Update() override;

    // Returns whether the request reached the server. A response such as 404 counts, but not one from 500 on, which may
    // come from a gateway that couldn't reach the server.
    static bool IsReached(const WebRequest& request);
    static void LogResult(const WebRequest& request);

private:
    Routine Request(std::string addr);
    void ResultPing(bool isResult);

    bool _isActive = false;
    std::deque<bool> _resultQueue;  // the latest results, oldest first
    std::string _addr;
    int _badCount = 0;
    int _queueCount = 0;
    int _activeSeconds = 0;
    int _gElapseSeconds = 0;
    int _bElapseSeconds = 0;
    DateTime _lastTime;
};
