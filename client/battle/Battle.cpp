#include "client/battle/Battle.h"

#include "client/frame/effects/SoundManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "tables/battle/DesignSkillEffect.h"

void Battle::Begin() {
    SceneDirector::ChangeScene("Battle", SceneDirector::LoadingType::FadeEffect);
}

void Battle::PlayBattleSE(Row<DesignSkillEffectData> effect) {
    if (!effect || effect->_soundName.empty()) return;
    if (effect->_soundOverlap)
        SoundManager::Instance().PlayBattleSEOverlap(effect->_soundFolder, effect->_soundName);
    else
        SoundManager::Instance().PlayBattleSE(effect->_soundFolder, effect->_soundName);
}
