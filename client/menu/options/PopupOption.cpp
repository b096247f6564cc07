#include "client/menu/options/PopupOption.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/account/AccountRequests.h"
#include "client/account/PlatformAccount.h"
#include "client/account/PopupPlatformLogin.h"
#include "client/core/Option.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/screen/DeviceHelpers.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/MsgBoxFaces.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/frame/windows/VLNotice.h"
#include "client/menu/options/PopupOptionLanguageSelect.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/services/FirebaseManager.h"
#include "client/services/PushHandler.h"
#include "engine/device/Device.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/common/DesignCriteria.h"

namespace {

enum Text {
    linkedBefore = 45509,
    switchQuestion = 45510,
    tooYoung = 46007,
    copied = 53722,
    userCode = 58008,
    version = 58009,
    logOutQuestion = 58033,
    deleteIt = 72090,
    goOn = 45126
};
constexpr int deleteWarnings[] = {58013, 58014, 58015};

void CopyUserCode() {
    Device::SetClipboard(Global::Instance()._User.GetUserCode());
    InstanceMsg::AddMsg(copied);
}

SceneObject& AskFor(PopupOption& options, int textId, std::function<void()> onYes) {
    auto answered = [onYes = std::move(onYes)](SceneObject& box, UIButton& button) {
        if (MsgBox::Instance().CloseAndCheckYes(box, button)) onYes();
    };
    return *MsgBox::Instance().Show(MsgBox::MsgBox_Two, textId, {&options, answered});
}

void SignIn() {
    if (WebConnector::Instance().IsReq<WWWIntegration>()) return;
    WWWData::createStaticIndicator();
    FirebaseManager::Instance().SignInWithGoogle();
}

// Returns to the title for another player, and cancels the reminders, which belonged to the previous one.
void RestartFromTitle() {
    PushHandler::Instance().CancelAllLocalPush();
    SceneDirector::ChangeScene("Title", SceneDirector::LoadingType::FadeEffect);
}

void ContinueAs(const IntegrationReq& linked, const std::string& loginId) {
    PlatformAccount::SwitchTo(linked, loginId);
    WebConnector::Stop();
    RestartFromTitle();
}

}  // namespace

void PopupOption::InitPopup() {
    UpdateInfo();
    UpdatePlatformState();
}

void PopupOption::UpdateInfo() {
    SceneObject& window = Object();
    PopupOptionLanguageSelect::ShowLanguage(window.Child("LanguageSelect/Button"), Option::GetLanguage());
    Fill::Face(window.Child("Sound/Button"), Option::GetOptionEnableSound());
    Fill::Face(window.Child("Push/Button"), Option::GetOptionEnablePush());
    Fill::Text(window, "Version", FormatText(TableManager::String(version), Util::GetAppVersion()));
    Fill::Text(window, "UserCord", FormatText(TableManager::String(userCode), Global::Instance()._User.GetUserCode()));
}

void PopupOption::UpdatePlatformState() {
    SceneObject& grid = Object().Child("Platform/Grid");
    Fill::Face(Fill::Show(grid, "Google", Device::IsMobile()), !Global::GoogleID().empty());
    Fill::Show(grid, "Apple", Device::IsIPhone() && Global::AppleID().empty());
    grid.Need<UIGrid>().Reposition();
}

void PopupOption::Message(UIButton& button) {
    const std::string& name = button.Name();
    const std::string& parent = button.Object().Parent()->Name();
    if (name == "Close") {
        SoundManager::Instance().PlayCheckSE();  // so that the back key makes this sound, too
        return PopupManager::Instance().Close(Object());
    }
    if (parent == "LanguageSelect") return PopupManager::Instance().Show<PopupOptionLanguageSelect>()->InitPopup();
    if (parent == "Sound") return EnableSound(!Option::GetOptionEnableSound());
    if (parent == "Push") return EnablePush(!Option::GetOptionEnablePush());
    if (name == "Notice") return VLNotice::Show();
    if (name == "Support") return VLNotice::ShowMailForm();
    if (name == "Delete") return OnAccountDelete();
    if (name == "Copy") return CopyUserCode();
    if (parent == "Google" && Device::IsMobile()) return name == "On" ? AskToLogOut() : SignIn();
    if (parent == "Google" || parent == "Apple") return InstanceMsg::AddMsg("unsupported platform");
}

// Saves at once, because the player may change the language or quit the game before the window closes.
void PopupOption::EnableSound(bool enabled) {
    Option::SetOptionEnableSound(enabled);
    auto& sound = SoundManager::Instance();
    sound.SetBGMVolume(enabled ? 1 : 0);
    sound.SetSEVolume(enabled ? 1 : 0);
    sound.SaveVolum();
    SceneDirector::GetCurScene()->UpdateALLUIPlaySoundVolume(sound.GetSEVolume());
    UpdateInfo();
}

void PopupOption::EnablePush(bool enabled) {
    Option::SetOptionEnablePush(enabled);
    if (!enabled) PushHandler::Instance().CancelAllLocalPush();
    UpdateInfo();
}

void PopupOption::Ask(int textId, std::function<void()> onYes) {
    AskFor(*this, textId, std::move(onYes));
}

void PopupOption::OnAccountDelete() {
    const DateTime oldEnough =
        Global::Instance()._User._createTime.AddHours(TableManager::GameConfig("accountResetTime", 24));
    const auto seconds = static_cast<int64_t>((oldEnough - Util::GetCurrentTime()).TotalSeconds());
    if (seconds > 0)
        return InstanceMsg::AddMsg(FormatText(TableManager::String(tooYoung), seconds / 3600, seconds % 3600 / 60));
    AccountDeleteWarning(0);
}

void PopupOption::AccountDeleteWarning(size_t warningsGiven) {
    if (warningsGiven == std::size(deleteWarnings)) return WebConnector::Instance().Add<WWWResetAccount>().Req();
    StyleAsWarning(AskFor(*this, deleteWarnings[warningsGiven], [=, this] { AccountDeleteWarning(warningsGiven + 1); }),
                   deleteIt);
}

void PopupOption::AskToLogOut() {
    Ask(logOutQuestion, [] {
        PopupPlatformLogin::Forget();
        MissionProgressManager::Instance().ReqNow();  // sends the progress before the device forgets it
        PlatformAccount::Forget();
        RestartFromTitle();
    });
}

void PopupOption::IntegrationAck(const IntegrationReq& req, const ::IntegrationAck& ack) {
    switch (ack._result) {
        case AckParam::STATE_ALREADY_PLATFORM_INTEGRATION_SELF:
            MsgBox::Instance().Show(MsgBox::MsgBox_One, linkedBefore);
            return;
        case AckParam::STATE_ALREADY_PLATFORM_INTEGRATION:
            return StyleAsWarning(
                AskFor(*this, switchQuestion, [req, loginId = ack._baseKey] { ContinueAs(req, loginId); }), goOn);
        case AckParam::STATE_SUCCESS:
            PlatformAccount::Keep(req);
            if (!Global::GoogleID().empty() || !Global::AppleID().empty())
                MissionProgressManager::Instance().AddFixMissionProgress(DesignCriteriaData::Account_Connect_Count, 1);
            return UpdatePlatformState();
        default: return;
    }
}
