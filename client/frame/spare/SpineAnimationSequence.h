#pragma once

#include <string_view>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UISkeleton;

// Plays one animation of a figure, then calls its owner. Without a call the object is destroyed.
class SpineAnimationSequence : public Component {
public:
    using AnimationSequenceDelegate = Callback<void(SceneObject&)>;

    // In place of the one that the object has, which calls nobody any more.
    static SpineAnimationSequence& Add(SceneObject& target);
    void Play(std::string_view aniName, AnimationSequenceDelegate completeDelegate = {});

    void Created() override;

private:
    void DefaultComplete();

    AnimationSequenceDelegate _animationSequenceCallback;
    bool _hasCallback = false;  // also when its owner has gone meanwhile
    Ref<UISkeleton> _skeletonAnimation;
};
