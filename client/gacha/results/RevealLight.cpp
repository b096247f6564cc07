#include "client/gacha/results/RevealLight.h"

#include <fmt/format.h>

#include "client/core/ResManager.h"
#include "client/frame/effects/SoundManager.h"
#include "engine/objects/SceneObject.h"

void RevealLight::Add(SceneObject& parent, int rarity) {
    ResManager::GetObject_Inst("Prefab/Gacha/", fmt::format("Light_{}", rarity), parent).Add<RevealLight>()._rarity =
        rarity;
}

void RevealLight::FirstFrame() {
    constexpr int fanfareFrom = 5;
    SoundManager::Instance().PlaySE(_rarity >= fanfareFrom ? Sound::SE_BGOff___Battle_Win
                                                           : Sound::SE___SE_Battle_CharacterSummon);
}
