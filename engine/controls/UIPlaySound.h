#pragma once

#include "base/Shared.h"
#include "engine/objects/Component.h"

class AudioClip;

// The click sound of the button on the same object.
class UIPlaySound : public Component {
public:
    Shared<AudioClip> clip;
    float volume = 1;

    void Play() const;
};
