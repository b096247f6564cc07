#include "client/account/PopupPlatformLogin.h"

#include "client/account/AccountRequests.h"
#include "client/account/PlatformAccount.h"
#include "client/core/Option.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/services/FirebaseManager.h"
#include "client/services/PushHandler.h"
#include "engine/device/Device.h"

namespace {

constexpr std::string_view guestMark = "PlatformLoginAnswer";

enum Text { linkedBefore = 45509, guestQuestion = 45513 };

void SignInWithGoogle() {
    WWWData::createStaticIndicator();
    FirebaseManager::Instance().SignInWithGoogle();
}

// The sign-in belongs to another account, so this device switches to that account.
void SwitchAccount(const IntegrationReq& req, const std::string& loginId) {
    PushHandler::Instance().CancelAllLocalPush();
    PlatformAccount::SwitchTo(req, loginId);
    Global::Instance().LoginToServer();
}

}  // namespace

bool PopupPlatformLogin::WasGuest() {
    return Option::GetOption(guestMark, 0) == 1;
}

void PopupPlatformLogin::Forget() {
    IsAnswer = false;
    Option::SetOption(guestMark, 0);
}

void PopupPlatformLogin::InitPopup() {
    IsAnswer = true;
    Util::ShowOnly(Object().Child("State"), Device::IsIPhone() ? "IOS" : "AOS");
}

void PopupPlatformLogin::Message(UIButton& button) {
    if (WebConnector::Instance().IsReq<WWWIntegration>()) return;
    const std::string& kind = button.Object().Parent()->Name();
    if (kind == "Google" && Device::IsMobile()) return SignInWithGoogle();
    if (kind == "Guest") return AskAboutGuest();
    InstanceMsg::AddMsg("not Editor");
}

void PopupPlatformLogin::AskAboutGuest() {
    MsgBox::Instance().Show(MsgBox::MsgBox_Two, guestQuestion, {this, &PopupPlatformLogin::CallBackGuestLogin});
}

void PopupPlatformLogin::CallBackGuestLogin(SceneObject& box, UIButton& button) {
    if (button.Name() == "Yes") {
        Option::SetOption(guestMark, 1);
        Continue();
    }
    MsgBox::Instance().Close(box);
}

void PopupPlatformLogin::Continue() {
    if (Global::Instance()._User._id > 0)
        SceneDirector::ChangeScene("Main");
    else
        Global::Instance().LoginToServer();
    PopupManager::Instance().Close(Object());
}

void PopupPlatformLogin::IntegrationAck(const IntegrationReq& req, const ::IntegrationAck& ack) {
    switch (ack._result) {
        case AckParam::STATE_ALREADY_PLATFORM_INTEGRATION_SELF:
            MsgBox::Instance().Show(MsgBox::MsgBox_One, linkedBefore);
            return;
        case AckParam::STATE_ALREADY_PLATFORM_INTEGRATION:
            SwitchAccount(req, ack._baseKey);
            return PopupManager::Instance().Close(Object());
        case AckParam::STATE_SUCCESS: PlatformAccount::Keep(req); return Continue();
        default: return;
    }
}
