#include "client/frame/effects/SpineSoundAttach.h"

#include "client/frame/effects/SoundManager.h"
#include "engine/animation/UISkeleton.h"

void SpineSoundAttach::Created() {
    if (auto* figure = Object().Get<UISkeleton>()) figure->OnEvent({this, &SpineSoundAttach::EventAnimation});
}

void SpineSoundAttach::EventAnimation(const SkeletonAnimation::Event& event) {
    if (event.name != "Sound_Key") return;
    if (auto known = FindEnum<Sound>("SE___" + event.value))
        SoundManager::Instance().PlaySE(*known);
    else
        SoundManager::Instance().PlaySE(event.value);
}
