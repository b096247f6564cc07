#pragma once

#include "base/EnumNames.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/SceneObject.h"

NAMED_ENUM(PopupAnimation, None, Open, Close, Max);

// The script of a popup. The manager adds it to the popup's object and sends it every click.
class PopupBase : public Component {
public:
    // Buttons are told apart by name. Without an override, any of them closes the popup.
    virtual void Message(UIButton& button);

    // Once it is open. Without a clip that is within Show, before the caller's InitPopup.
    virtual void PopupOpenCall() {}
    virtual void PopupCloseCall() {}  // once, after it was closed

    // What the player owns has changed.
    virtual void UpdateNew();
    virtual void UpdateCurrency();
    virtual void UpdateItem() {}
    virtual void UpdateCharacter() {}
    virtual void UpdateEventBuff() {}

private:
    friend class PopupManager;

    void OpenAnimation(PopupAnimation openAnimation);
    void CancelOpenAnimation() { Routines::Stop(_opening); }
    void SendPopupCloseCall();

    Routines::Id _opening = 0;
    bool _isClosed = false;  // it has been, or will be, told of its end
};
