#include "client/gacha/results/RevealLight.h"

#include <fmt/format.h>

#include "client/core/ResManager.h"
#include "client/frame/effects/SoundManager.h"
#include "engine/device/AudioClip.h"
#include "engine/objects/SceneObject.h"

void RevealLight::Add(SceneObject& parent, int rarity) {
    ResManager::GetObject_Inst("Prefab/Gacha/", fmt::format("Light_{}", rarity), parent).Add<RevealLight>()._rarity =
        rarity;
}

void RevealLight::FirstFrame() {
    constexpr int fanfareFrom = 5;
    auto& sounds = SoundManager::Instance();
    if (_rarity < fanfareFrom) return sounds.PlaySE(Sound::SE___SE_Battle_CharacterSummon);

    // The fanfare pauses the music, and here no other scene follows that would start it again.
    sounds.PlaySE(Sound::SE_BGOff___Battle_Win);
    sounds.CancelInvoke(&SoundManager::ResumeSound);
    if (auto fanfare = sounds.GetSound(Sound::SE_BGOff___Battle_Win))
        sounds.Invoke(&SoundManager::ResumeSound, fanfare->Length());
}
