#include "client/connection/AutoRequest.h"

#include "base/text/LetterCase.h"
#include "base/time/GameClock.h"
#include "engine/objects/Time.h"

void AutoRequest::AddRequest(std::string_view name, Sender send, Config config) {
    _reqList.try_emplace(std::string(name), AutoRequestData{send, config, config._maxReqCount,
                                                            config._startDelaySeconds, Util::GetCurrentTime()});
}

void AutoRequest::CleanUp(bool checkCount) {
    for (auto entry = _reqList.begin(); entry != _reqList.end();)
        entry = !checkCount || entry->second._reqCount <= 0 ? _reqList.erase(entry) : std::next(entry);
}

void AutoRequest::Update() {
    if (_reqList.empty()) return;
    _time += Time::Delta();
    if (_time < _updateInterval) return;

    const float passed = std::exchange(_time, 0);
    CleanUp(true);
    for (auto& [name, data] : _reqList) Process(data, passed);
}

void AutoRequest::Process(AutoRequestData& data, float deltaTime) {
    data._reqTime -= deltaTime;
    if (!data.IsDue()) return;

    --data._reqCount;
    data._reqTime = std::max(data._config._intervalSeconds, _updateInterval);
    data._lastReqTime = Util::GetCurrentTime();
    data._send(Object());
}

bool AutoRequest::AutoRequestData::IsDue() const {
    if (_config._isDaily && _lastReqTime.Date() != Util::GetCurrentDayAtMidnight()) return true;
    if (_reqTime > 0) return false;
    const std::string scene = Util::ToLower(Scenes::ActiveName());
    return std::ranges::any_of(_config._activeSceneList,
                               [&](auto& name) { return scene.find(Util::ToLower(name)) != scene.npos; });
}
