#include "client/connection/AutoRequest.h"

#include "base/text/LetterCase.h"
#include "base/time/GameClock.h"
#include "client/frame/windows/SceneDirector.h"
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
    if (_time >= _updateInterval) {
        const float passed = std::exchange(_time, 0);
        CleanUp(true);
        for (auto& [name, data] : _reqList) data._reqTime -= passed;
        _isAnyDue = true;
    }
    // Send one request at a time, and only when nothing else is going on. Otherwise the player, or the next scene,
    // would have to wait for all of them on a slow connection.
    if (!_isAnyDue || !WebConnector::GetClearState() || SceneDirector::Instance().IsChangeScene()) return;
    auto due = std::ranges::find_if(_reqList, [](auto& entry) { return entry.second.IsDue(); });
    _isAnyDue = due != _reqList.end();
    if (_isAnyDue) Send(due->second);
}

void AutoRequest::Send(AutoRequestData& data) {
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
