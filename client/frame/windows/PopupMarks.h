#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/FieldReader.h"

// On the top object of a popup's template.
class IsUnLockPopup : public Component {};           // touches beside it reach what lies below
class IsBackgroundAlphaPopup : public Component {};  // takes these touches, but does not darken what lies below
class IsEffectPopup : public Component {};           // opens and closes without the shared clips
class IsBusyPopup : public Component {};             // shows its way out later, or ends by itself: the back key waits

// Opens unasked, perhaps under a busy thumb: no tap counts at first.
class IsCeremonyPopup : public Component {
public:
    float time = 0.6f;  // in seconds

    void Fields(FieldReader& fields) override { fields("time", time); }
};

// On a button of a popup that is named neither "Back" nor "Close": the back key presses it.
class IsBackButton : public Component {};
