#include "engine/controls/UIPlaySound.h"

#include "engine/controls/UIButton.h"
#include "engine/device/Audio.h"
#include "engine/objects/SceneObject.h"

void UIPlaySound::OnClick() {
    auto* button = Object().Get<UIButton>();
    if (clip && (!button || button->IsEnabled())) Audio::PlayEffect(clip, volume);
}
