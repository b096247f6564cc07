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

    // Puts a figure in place of the one before, at rest. The handlers stay.
    void Show(Shared<const SkeletonData> data, const std::string& skin = "normal");
    const Shared<const SkeletonData>& Data() const { return _pose.Data(); }
    bool Has(std::string_view animation) const;
    // 0 for an animation that the figure lacks.
    float Duration(std::string_view animation) const;

    // Starts from the beginning, also when the animation plays already.
    void Set(std::string_view animation, bool isLoop);
    // Stops; the figure stays as it stands.
    void Clear();
    // Empty when nothing was set or all is cleared. An animation that has ended keeps its name.
    const std::string& Current() const;
    // How often the animation has run through: 1 and more once it was seen whole.
    float Progress() const;

    void SetTimeScale(float timeScale) { _timeScale = timeScale; }
    float TimeScale() const { return _timeScale; }

    // Called once when an animation that does not loop has ended. There is one handler; an empty one detaches it.
    void OnComplete(CompleteHandler handler) { _complete = std::move(handler); }
    void OnEvent(EventHandler handler) { _event = std::move(handler); }

    void Update(float seconds);

    const SkeletonPose& Pose();

private:
    const SkeletonAnimation* Find(std::string_view name) const;
    // False when a handler has set or cleared the animation meanwhile.
    bool ReportUntil(float time);

    SkeletonPose _pose;
    bool _isPoseOld = false;

    const SkeletonAnimation* _animation = nullptr;
    bool _isLoop = false, _isComplete = false;
    float _time = 0;    // within the round of a loop
    float _heard = -1;  // events up to here are reported
    float _rounds = 0;  // whole ones; no integer has room for those of an animation without a length worth the name
    float _timeScale = 1;
    unsigned _run = 0;  // counts Set and Clear

    CompleteHandler _complete;
    EventHandler _event;
};
