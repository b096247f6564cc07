#pragma once

class SceneObject;
class UIButton;

// What the device's back key means to popups.
namespace BackKey {

// The first that is shown of: "MenuClose", "Back", "Close", and a button with IsBackButton. None when there is no such.
UIButton* FindButton(const SceneObject& popup);

// Whether the player means a popup that cannot be left this very moment, and not the game: it is closing already, its
// way out is yet to come, or it lies under the lock. A window that has no way out lets him quit.
bool IsMeantForAPopup();

}  // namespace BackKey
