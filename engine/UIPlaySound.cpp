#include "engine/UIPlaySound.h"

#include "engine/Audio.h"
#include "engine/SceneObject.h"
#include "engine/UIButton.h"

void UIPlaySound::OnClick() {
    auto* button = Object().Get<UIButton>();
    if (clip && (!button || button->IsEnabled())) Audio::PlayEffect(clip, volume);
}
