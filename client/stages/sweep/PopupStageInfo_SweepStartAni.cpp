#include "client/stages/sweep/PopupStageInfo_SweepStartAni.h"

#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/windows/PopupManager.h"

void PopupStageInfo_SweepStartAni::InitPopup(Callback<void()> callBack) {
    _callBack = std::move(callBack);
    AnimationSequence::Add(Object()).PlaySequence({"Ani_Popup_StageInfo_SweepStartAni"},
                                                  {this, &PopupStageInfo_SweepStartAni::EndAnimation});
}

void PopupStageInfo_SweepStartAni::EndAnimation(SceneObject&) {
    _callBack();
    PopupManager::Instance().Close(Object());
}
