#pragma once

#include "client/frame/windows/PopupBase.h"

struct IntegrationAck;
struct IntegrationReq;

// Offers to link the account with one of a platform, from where it can be found again on any device.
class PopupPlatformLogin : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;

    // What came of a sign-in: linked now, linked before, or linked with another account, which then takes over.
    void IntegrationAck(const IntegrationReq& req, const ::IntegrationAck& ack);

    static inline bool IsAnswer = false;  // it was offered, and is not again
    static bool WasGuest();               // the player chose to be one on this device, some time ago
    static void Forget();                 // the next player is asked

private:
    void AskAboutGuest();
    void CallBackGuestLogin(SceneObject& box, UIButton& button);
    void GoOn();  // to the main scene, logging in first when nobody is
};
