#pragma once

#include "client/frame/windows/PopupBase.h"

struct IntegrationAck;
struct IntegrationReq;

// The player's settings and account.
class PopupOption : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;
    void IntegrationAck(const IntegrationReq& req, const ::IntegrationAck& ack);

private:
    void UpdateInfo();
    void UpdatePlatformState();
    void EnableSound(bool enabled);
    void EnablePush(bool enabled);
    void Ask(int textId, std::function<void()> onYes);
    void OnAccountDelete();
    void AccountDeleteWarning(size_t warningsGiven);
    void AskToLogOut();
};
