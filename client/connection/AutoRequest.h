#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/OrderedMap.h"
#include "client/connection/WWWData.h"
#include "engine/objects/SingleComponent.h"

// Sends requests again and again, so that what the server decides stays fresh without the player's doing:
//
//     AutoRequest::Add<WWWGetNotice>({._intervalSeconds = 120});
class AutoRequest : public Persistent<AutoRequest> {
public:
    static constexpr float _updateInterval = 5;  // seconds between two looks at what is due

    struct Config {
        int64_t _maxReqCount = INT64_MAX;
        bool _isDaily = true;  // also at once when a new day has begun, in whatever scene
        float _startDelaySeconds = 0;
        float _intervalSeconds = 300;
        std::vector<std::string> _activeSceneList = {"Main"};  // a part of the scene's name is enough
    };

    // A class that is there already keeps its schedule.
    template <class Request>
    static void Add(Config config) {
        Instance().AddRequest(
            TypeName<Request>(), [](SceneObject& object) { object.Add<Request>().Req(); }, std::move(config));
    }
    template <class Request>
    static void Add() {
        Add<Request>(Config());
    }
    // Forgets all of them, or only those that were sent as often as they may.
    void CleanUp(bool checkCount);

    void Update() override;

private:
    using Sender = void (*)(SceneObject&);

    struct AutoRequestData {
        Sender _send;
        Config _config;
        int64_t _reqCount;  // left
        double _reqTime;    // seconds until the next
        DateTime _lastReqTime;

        bool IsDue() const;
    };

    void AddRequest(std::string_view name, Sender send, Config config);
    void Send(AutoRequestData& data);

    OrderedMap<std::string, AutoRequestData> _reqList;  // by class
    float _time = _updateInterval;                      // since the last look; the first comes at once
    bool _isAnyDue = false;
};
