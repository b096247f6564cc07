#pragma once

#include <string>
#include <vector>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class ClipPlayer;

// Plays clips of its object one after the other, then calls its owner and goes. Without a call the object is destroyed
// with it, unless the last clip never ends. A clip that is missing counts as seen: popups wait for the end.
// An object without a ClipPlayer gets none of this.
class AnimationSequence : public Component {
public:
    using AnimationSequenceDelegate = Callback<void(SceneObject&)>;

    // In place of the one that the object has.
    static AnimationSequence& Add(SceneObject& target);

    // PlaySequence({"Open"}, {this, &PopupShop::ShowGoods})
    void PlaySequence(std::vector<std::string> aniNameList, AnimationSequenceDelegate callback = {});
    void PlaySequence(std::vector<std::string> aniNameList, float delayTime, AnimationSequenceDelegate callback = {});
    void DestroySelf() { Remove(); }

    void Update() override;

protected:
    virtual bool HasAnimation() const;
    virtual Routine WaitAnimation(std::string aniName);
    virtual bool IsEndless() const;  // the last one

private:
    void Play();
    Routine PlayAll();
    void End();

    AnimationSequenceDelegate _animationSequenceCallback;
    bool _hasCallback = false;  // also when its owner has gone meanwhile
    Ref<ClipPlayer> _animation;
    std::vector<std::string> _animationList;
    float _delayTime = 0;
};
