#include "client/gacha/PopupFxGatchaStepUp.h"

#include "base/Unbuilt.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/QuickNotice.h"

void PopupFxGatchaStepUp::InitPopup(int openGachaGroupIdx) {
    _openGachaGroupIdx = openGachaGroupIdx;
    AnimationSequence::Add(Object()).PlaySequence({"Ani_FxShopGatcha_LevelUp"},
                                                  {this, &PopupFxGatchaStepUp::AnimationEnd});
    OpenGachaItem();
}

void PopupFxGatchaStepUp::OpenGachaItem() {
    if (_openGachaGroupIdx <= 0) return;
    Unbuilt("PopupShopGatchaList::OpenGachaItem(_openGachaGroupIdx), when it is open and GachaManager has that group");
}

void PopupFxGatchaStepUp::AnimationEnd(SceneObject&) {
    SoundManager::Instance().ResumeSound();
    Unbuilt("PopupCharacterGatchaResult, PopupCharacter10GatchaResult: close both");
    QuickNotice::Instance().UnLock();
    PopupManager::Instance().Close(Object());
}
