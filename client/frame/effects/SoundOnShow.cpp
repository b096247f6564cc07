#include "client/frame/effects/SoundOnShow.h"

#include "client/frame/effects/SoundManager.h"
#include "engine/objects/FieldReader.h"

void SoundOnShow::Fields(FieldReader& fields) {
    fields("sound", _sound);
    fields("after", _after);
}

void SoundOnShow::Enabled() {
    Invoke(&SoundOnShow::Play, _after);
}

void SoundOnShow::Disabled() {
    CancelInvoke(&SoundOnShow::Play);
}

void SoundOnShow::Play() {
    SoundManager::Instance().PlaySE(_sound);
}
