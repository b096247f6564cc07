#pragma once

#include "base/Shared.h"
#include "engine/objects/Component.h"

class AudioClip;

// The sound of a click on the button beside it.
class UIPlaySound : public Component {
public:
    Shared<AudioClip> clip;
    float volume = 1;

    void Play() const;
};
