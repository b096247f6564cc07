#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/animation/SkeletonPose.h"

// Plays one animation at a time on a figure.
class SkeletonPlayer {
public:
    using CompleteHandler = std::function<void()>;
    using EventHandler = std::function<void(const SkeletonAnimation::Event&)>;

    // Replaces the figure with another one, at rest. The handlers stay.
    void Show(Shared<const SkeletonData> data, const std::string& skin = "normal");
    const Shared<const SkeletonData>& Data() const { return _pose.Data(); }
    bool Has(std::string_view animation) const;
    // In seconds; 0 if the figure lacks the animation.
    float Duration(std::string_view animation) const;

    // Starts from the beginning, even if the animation is already playing.
    void Set(std::string_view animation, bool isLoop);
    // Stops the animation; the figure keeps its current pose.
    void Clear();
    // The name of the current animation, even after its end. Empty before the first Set, and after Clear or Show.
    const std::string& Current() const;
    // Progress of the animation: 0.5 is halfway, 1 or more means that it has played through at least once.
    float Progress() const;

    void SetTimeScale(float timeScale) { _timeScale = timeScale; }
    float TimeScale() const { return _timeScale; }

    // The handler is called once when an animation that doesn't loop has ended. There is only one handler; setting an
    // empty one removes it.
    void OnComplete(CompleteHandler handler) { _complete = std::move(handler); }
    void OnEvent(EventHandler handler) { _event = std::move(handler); }

    void Update(float seconds);

    const SkeletonPose& Pose();

private:
    const SkeletonAnimation* Find(std::string_view name) const;
    // Reports the events up to `time`. Returns false if a handler has set or cleared the animation or replaced the
    // figure.
    bool ReportUntil(float time);

    SkeletonPose _pose;
    bool _isPoseOld = false;

    const SkeletonAnimation* _animation = nullptr;
    bool _isLoop = false, _isComplete = false;
    float _time = 0;            // in seconds, within the current round of a loop
    float _reportedUntil = -1;  // events up to this time have been reported
    float _rounds = 0;  // completed rounds; a float, because an extremely short animation would overflow an integer
    float _timeScale = 1;
    unsigned _run = 0;  // changes with every Show, Set and Clear

    CompleteHandler _complete;
    EventHandler _event;
};
