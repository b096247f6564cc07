#pragma once

#include <string_view>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UISkeleton;

// Plays one animation of a figure, then calls the callback. Without a callback, the object is destroyed.
class SpineAnimationSequence : public Component {
public:
    using AnimationSequenceDelegate = Callback<void(SceneObject&)>;

    // Replaces the sequence that the object already has, whose callback is then never called.
    static SpineAnimationSequence& Add(SceneObject& target);
    void Play(std::string_view aniName, AnimationSequenceDelegate completeDelegate = {});

    void Created() override;

private:
    void DefaultComplete();

    AnimationSequenceDelegate _animationSequenceCallback;
    bool _hasCallback = false;  // stays true if the callback's owner is destroyed
    Ref<UISkeleton> _skeletonAnimation;
};
