#pragma once

#include <string>
#include <vector>

#include "engine/Callback.h"
#include "engine/Component.h"

class ClipPlayer;

// Plays clips of its object one after the other, then calls its owner and goes. Without a call the object is destroyed
// with it, unless the last clip never ends.
class AnimationSequence : public Component {
public:
    using AnimationSequenceDelegate = Callback<void(SceneObject&)>;

    // In place of the one that the object has.
    static AnimationSequence& Add(SceneObject& target);

    // PlaySequence({"Open"}, {this, &PopupShop::ShowGoods})
    void PlaySequence(std::vector<std::string> aniNameList, AnimationSequenceDelegate callback = {});
    void PlaySequence(std::vector<std::string> aniNameList, float delayTime, AnimationSequenceDelegate callback = {});
    void DestroySelf() { Remove(); }
};
