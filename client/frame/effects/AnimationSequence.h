#pragma once

#include <string>
#include <vector>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class ClipPlayer;

// Plays clips of its object one after the other, then calls the callback and removes itself. Without a callback, the
// object is destroyed at the end, unless the last clip never ends. A missing clip counts as played, because popups wait
// for the end. If the object has no ClipPlayer, nothing is played and the callback isn't called.
class AnimationSequence : public Component {
public:
    using AnimationSequenceDelegate = Callback<void(SceneObject&)>;

    // Replaces the sequence that the object already has, if any.
    static AnimationSequence& Add(SceneObject& target);

    // For example: PlaySequence({"InstanceMsgOpen"}, {this, &InstanceMsgData::callBackOpen})
    void PlaySequence(std::vector<std::string> aniNameList, AnimationSequenceDelegate callback = {});
    void PlaySequence(std::vector<std::string> aniNameList, float delayTime, AnimationSequenceDelegate callback = {});
    void DestroySelf() { Remove(); }

    void Update() override;

protected:
    virtual bool HasAnimation() const;
    virtual Routine WaitAnimation(std::string aniName);
    virtual bool IsEndless() const;  // whether the last clip never ends

private:
    void Play();
    Routine PlayAll();
    void End();

    AnimationSequenceDelegate _animationSequenceCallback;
    bool _hasCallback = false;  // stays true if the callback's owner is destroyed
    Ref<ClipPlayer> _animation;
    std::vector<std::string> _animationList;
    float _delayTime = 0;
};
