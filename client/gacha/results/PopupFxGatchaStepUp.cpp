#include "client/gacha/results/PopupFxGatchaStepUp.h"

#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/offers/PopupShopGatchaList.h"
#include "client/gacha/results/GachaResultPopup.h"
#include "client/menu/notices/QuickNotice.h"

void PopupFxGatchaStepUp::InitPopup(int openGachaGroupIdx) {
    _openGachaGroupIdx = openGachaGroupIdx;
    AnimationSequence::Add(Object()).PlaySequence({"Ani_FxShopGatcha_LevelUp"},
                                                  {this, &PopupFxGatchaStepUp::AnimationEnd});
    OpenGachaItem();
}

void PopupFxGatchaStepUp::OpenGachaItem() {
    if (auto list = PopupManager::Instance().GetPopupScript<PopupShopGatchaList>())
        list->OpenGachaItem(_openGachaGroupIdx);
}

void PopupFxGatchaStepUp::AnimationEnd(SceneObject&) {
    SoundManager::Instance().ResumeSound();
    GachaResultPopup::CloseAll();
    QuickNotice::Instance().UnLock();
    PopupManager::Instance().Close(Object(), "Close");  // with a clip, or the closing results would flash up
}
