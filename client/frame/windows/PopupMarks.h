#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/FieldReader.h"

// These components mark the top object of a popup's template.
class IsUnLockPopup : public Component {};           // touches beside the popup reach what lies below
class IsBackgroundAlphaPopup : public Component {};  // touches beside the popup are blocked, but nothing is darkened
class IsEffectPopup : public Component {};           // opens and closes without the shared clips
class IsBusyPopup : public Component {};             // while it can't be closed, the back key doesn't ask to quit

// A popup that opens unasked, perhaps just as the player taps. It therefore ignores taps at first.
class IsCeremonyPopup : public Component {
public:
    float time = 0.6f;  // how long taps are ignored, in seconds

    void Fields(FieldReader& fields) override { fields("time", time); }
};

// Marks the button that the back key presses in a popup that has no button named "Back" or "Close".
class IsBackButton : public Component {};
