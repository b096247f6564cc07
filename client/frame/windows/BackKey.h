#pragma once

class SceneObject;
class UIButton;

// How the device's back key acts on popups.
namespace BackKey {

// Returns the first visible button named "MenuClose", "Back" or "Close", in this order. Otherwise, returns the button
// marked with IsBackButton, or nullptr.
UIButton* FindButton(const SceneObject& popup);

// Returns whether the player wanted to leave a popup that can't be closed at this moment, rather than quit the game:
// the popup is closing already, shows its close button only later, or lies under PopupLock. Popups without any way out
// don't count, so that the player can still quit there.
bool IsMeantForAPopup();

}  // namespace BackKey
