#include "engine/animation/SkeletonPlayer.h"

#include <fmt/format.h>

#include <set>

#include "base/Log.h"

void SkeletonPlayer::Show(Shared<const SkeletonData> data, const std::string& skin) {
    _run++;
    _animation = nullptr;
    _isPoseOld = false;
    _pose = SkeletonPose(std::move(data), skin);
}

bool SkeletonPlayer::Has(std::string_view animation) const {
    return Data() && Data()->FindAnimation(animation);
}

float SkeletonPlayer::Duration(std::string_view animation) const {
    auto* found = Find(animation);
    return found ? found->duration : 0;
}

void SkeletonPlayer::Set(std::string_view animation, bool isLoop) {
    auto* found = Find(animation);
    if (!found) return;
    _run++;
    _animation = found;
    _isLoop = isLoop;
    _isComplete = false;
    _time = 0;
    _reportedUntil = -1;
    _rounds = 0;
    _isPoseOld = true;
}

void SkeletonPlayer::Clear() {
    Pose();
    _run++;
    _animation = nullptr;
}

const std::string& SkeletonPlayer::Current() const {
    static const std::string none;
    return _animation ? _animation->name : none;
}

float SkeletonPlayer::Progress() const {
    if (!_animation) return 0;
    return _animation->duration > 0 ? _rounds + _time / _animation->duration : 1;
}

void SkeletonPlayer::Update(float seconds) {
    if (!_animation || _isComplete) return;
    float duration = _animation->duration;
    _time += seconds * _timeScale;
    _isPoseOld = true;

    if (!_isLoop) {
        _isComplete = _time + timeTolerance >= duration;
        if (_isComplete) _time = duration;
        if (!ReportUntil(_time) || !_isComplete) return;
        if (auto complete = _complete) complete();
        return;
    }
    if (_time >= duration && duration > 0) {
        // If a long step skips whole rounds, their events are skipped too.
        _rounds += std::floor(_time / duration);
        _time = std::fmod(_time, duration);
        if (!ReportUntil(duration)) return;
        _reportedUntil = -1;
    }
    ReportUntil(_time);
}

const SkeletonPose& SkeletonPlayer::Pose() {
    if (_isPoseOld && _animation) _pose.Apply(*_animation, _time);
    _isPoseOld = false;
    return _pose;
}

const SkeletonAnimation* SkeletonPlayer::Find(std::string_view name) const {
    if (!Data()) return nullptr;
    if (auto* animation = Data()->FindAnimation(name)) return animation;
    static std::set<std::string> reported;
    auto what = fmt::format("figure {}: no animation '{}'", Data()->Path(), name);
    if (reported.insert(what).second) Log::Warning(what);
    return nullptr;
}

bool SkeletonPlayer::ReportUntil(float time) {
    float after = std::exchange(_reportedUntil, time);
    auto isDue = [&](auto& event) { return event.time > after && event.time <= time; };
    if (!_event || std::ranges::none_of(_animation->events, isDue)) return true;
    unsigned run = _run;
    // Use copies: when called, the handler may set a new handler, animation or figure.
    auto data = Data();
    auto handler = _event;
    auto* animation = _animation;
    for (const auto& event : animation->events) {
        if (!isDue(event)) continue;
        handler(event);
        if (run != _run) return false;
    }
    return true;
}
