#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/OrderedMap.h"
#include "client/connection/WWWData.h"
#include "engine/objects/SingleComponent.h"

// Sends requests at regular intervals, so that the game stays up to date even while the player does nothing:
//
//     AutoRequest::Add<WWWGetNotice>({._intervalSeconds = 120});
class AutoRequest : public Persistent<AutoRequest> {
public:
    static constexpr float _updateInterval = 5;  // seconds between two checks for due requests

    struct Config {
        int64_t _maxReqCount = INT64_MAX;
        bool _isDaily = true;  // also sent when a new day has begun, in any scene
        float _startDelaySeconds = 0;
        float _intervalSeconds = 300;
        std::vector<std::string> _activeSceneList = {"Main"};  // scenes where it is sent; a part of the name is enough
    };

    // Does nothing if this request class is still in the list.
    template <class Request>
    static void Add(Config config) {
        Instance().AddRequest(
            TypeName<Request>(), [](SceneObject& object) { object.Add<Request>().Req(); }, std::move(config));
    }
    template <class Request>
    static void Add() {
        Add<Request>(Config());
    }
    // Removes all requests or, with checkCount, only those that have been sent as often as allowed.
    void CleanUp(bool checkCount);

    void Update() override;

private:
    using Sender = void (*)(SceneObject&);

    struct AutoRequestData {
        Sender _send;
        Config _config;
        int64_t _reqCount;  // requests left to send
        double _reqTime;    // seconds until the next request
        DateTime _lastReqTime;

        bool IsDue() const;
    };

    void AddRequest(std::string_view name, Sender send, Config config);
    void Send(AutoRequestData& data);

    OrderedMap<std::string, AutoRequestData> _reqList;  // by class name
    float _time = _updateInterval;                      // seconds since the last check; the first check comes at once
    bool _isAnyDue = false;
};
