#pragma once

#include "base/EnumNames.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/SceneObject.h"

NAMED_ENUM(PopupAnimation, None, Open, Close, Max);

// The script of a popup. The manager adds it to the popup's object and sends it every click.
class PopupBase : public Component {
public:
    // Called for every click; the button's name tells which one it was. By default, any button closes the popup.
    virtual void Message(UIButton& button);

    // Called when the popup is open. Without an opening clip, that is during Show, before the caller's InitPopup.
    virtual void PopupOpenCall() {}
    virtual void PopupCloseCall() {}  // called once, after the popup has closed

    // These are called when the player's belongings or "new" badges have changed.
    virtual void UpdateNew();
    virtual void UpdateCurrency();
    virtual void UpdateItem() {}
    virtual void UpdateCharacter() {}
    virtual void UpdateEventBuff() {}  // called when the hot times may have changed

private:
    friend class PopupManager;

    void OpenAnimation(PopupAnimation openAnimation);
    void CancelOpenAnimation() { Routines::Stop(_opening); }
    void SendPopupCloseCall();

    Routines::Id _opening = 0;
    bool _isClosed = false;  // whether PopupCloseCall has been called or soon will be
};
