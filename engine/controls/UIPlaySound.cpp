#include "engine/controls/UIPlaySound.h"

#include "engine/device/Audio.h"

void UIPlaySound::Play() const {
    Audio::PlayEffect(clip, volume);
}
