#pragma once

#include "engine/objects/Component.h"

// What its object sounds like when it comes into view:  <SoundOnShow sound="SE_Stamp" after="0.2"/>
class SoundOnShow : public Component {
public:
    void Fields(FieldReader& fields) override;
    void Enabled() override;
    void Disabled() override;

private:
    void Play();

    std::string _sound;
    float _after = 0;  // in seconds
};
