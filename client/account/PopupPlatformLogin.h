#pragma once

#include "client/frame/windows/PopupBase.h"

struct IntegrationAck;
struct IntegrationReq;

// Offers to link the account to a platform account, so that the player can get it back on any device.
class PopupPlatformLogin : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;

    // Handles the result of a sign-in. If the platform account belongs to another game account, this device switches to
    // that one.
    void IntegrationAck(const IntegrationReq& req, const ::IntegrationAck& ack);

    static inline bool IsAnswer = false;  // whether the offer was shown since the game started; it isn't repeated
    static bool WasGuest();               // whether the player has chosen to play as a guest on this device
    static void Forget();                 // resets IsAnswer and WasGuest, so that the next player is asked

private:
    void AskAboutGuest();
    void CallBackGuestLogin(SceneObject& box, UIButton& button);
    void Continue();  // to the main scene, logging in first if necessary
};
