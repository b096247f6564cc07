#pragma once

#include "engine/objects/Component.h"

// Plays a sound when its object comes into view: <SoundOnShow sound="SE_Stamp" after="0.2"/>
class SoundOnShow : public Component {
public:
    void Fields(FieldReader& fields) override;
    void Enabled() override;
    void Disabled() override;

private:
    void Play();

    std::string _sound;
    float _after = 0;  // delay in seconds
};
