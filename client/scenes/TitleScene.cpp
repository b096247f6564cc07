#include "client/scenes/TitleScene.h"

#include "base/time/Clock.h"
#include "client/connection/AutoRequest.h"
#include "client/connection/WWWRequest.h"
#include "client/core/ConfigLoader.h"
#include "client/core/DataContainer.h"
#include "client/core/Option.h"
#include "client/core/SupportLanguageList.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/scenes/StartupStep.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/CrashReportIntegration.h"
#include "client/services/FirebaseManager.h"
#include "client/services/PushHandler.h"
#include "client/shop/ShopManager.h"
#include "engine/device/Device.h"
#include "protocol/requests/System.h"
#include "tables/TableManager.h"

namespace {

enum Text { damaged = 100019, noNetwork = 100131 };

constexpr float stepDelay = 0.1f, logoDelay = 0.5f;
constexpr int hoursAheadOfUtc = 9;  // time zone for the date of the first start

// Shown if the table of common texts is itself damaged.
constexpr std::string_view tablesText = "Some of the game's data is damaged.\nTap OK to load it again.";

void KeepFirstOpenDate() {
    using enum Option::OptionType;
    const std::string today = Clock::UtcNow().AddHours(hoursAheadOfUtc).ToString("yyyy-MM-dd");
    Option::SetOption(FirstOpenDateTime, Option::GetOption(FirstOpenDateTime, today));
}

}  // namespace

void TitleScene::InitScene() {
    SceneDirector::Instance().InitSceneDirector();
    InitSceneStart();
    AutoRequest::Instance().CleanUp(false);
    KeepFirstOpenDate();
    TableManager::ClearData();
    const bool isLoaded = DoStartupStep("First tables", &TableManager::LoadPreloadData);
    // Also needed after a failure, so that the next attempt doesn't find the same bad pack.
    DataContainer::Instance().ClearAssetBundleDataList();
    isLoaded ? CheckConfiguration() : TablesFailed();
}

void TitleScene::EnterScene() {
    EnterSceneStart();
    EnterSceneEnd();
}

void TitleScene::CheckConfiguration() {
    auto& version = Vorlith::System::version;
    WWWRequest::Check(ConfigLoader::GetConfigURL(ConfigLoader::eType::Envrionment, version.CLIENT_MAJOR_VERSION,
                                                 version.CLIENT_MIDDLE_VERSION, version.CLIENT_MINOR_VERSION),
                      {this, &TitleScene::WWWResult});
}

void TitleScene::WWWResult(bool isReachable) {
    if (!isReachable) return AskToStartAgain(TableManager::CommonString(noNetwork));
    if (!std::exchange(_abnormalCheck, true)) Invoke(&TitleScene::InvokeInitScene, stepDelay);
}

void TitleScene::TablesFailed() {
    const std::string_view text = TableManager::CommonString(damaged);
    AskToStartAgain(text.empty() ? tablesText : text);
}

void TitleScene::AskToStartAgain(std::string_view text) {
    MsgBox::Instance().Show(MsgBox::MsgBox_One, text, {this, &TitleScene::CheckFailed});
}

void TitleScene::CheckFailed(SceneObject& box, UIButton&) {
    SceneDirector::ChangeScene("Title", SceneDirector::LoadingType::FadeEffect);
    MsgBox::Instance().Close(box);
}

void TitleScene::InvokeInitScene() {
    FirebaseManager::Instance().Init();
    CrashReportIntegration::Instance().Initialize();
    PushHandler::Instance().Initialize();
    SoundManager::Instance().LoadSound();
    ShopManager::Instance().Init();
    Global::Instance().Init();
    SceneDirector::BuildButtonMessage(*_root, {this, &TitleScene::Message});
    if (!DoStartupStep("Common tables", [this] { InitLanguage(); })) return TablesFailed();
    PushHandlerDelegate();
    InitSceneEnd();
}

void TitleScene::InitLanguage() {
    AnalyticsIntegration::Initialize();  // must come first, because the next lines report the languages
    AnalyticsIntegration::LogLanguageOS(SupportLanguageList::GetLocale());
    InitLanguageOption();
    TableManager::LoadCommonData();
}

void TitleScene::InitLanguageOption() {
    using enum SupportLanguage::Language;
    if (Option::GetLanguage() == Unknown) {
        Option::SetLanguage(SupportLanguageList::GetCurrentSystemLanguage());
        AnalyticsIntegration::LogLanguage(EnumName(Option::GetLanguage()));
    }
    if (Option::GetLanguageOrg() == Unknown) Option::SetLanguageOrg(Option::GetLanguage());
}

void TitleScene::PushHandlerDelegate() {
    if (Device::IsMobile())
        Invoke(&TitleScene::InitNaverSDK, stepDelay);
    else
        Invoke(&TitleScene::MoveLoginScene, stepDelay);
}

void TitleScene::InitNaverSDK() {
    Invoke(&TitleScene::MoveLoginScene, stepDelay);
}

void TitleScene::MoveLoginScene() {
    AdsIntegration::Instance().Init();
    AnalyticsIntegration::LogComplete("open");
    Invoke(&TitleScene::StartLogo, logoDelay);
}

void TitleScene::StartLogo() {
    EndLogo();
}

void TitleScene::EndLogo() {
    SceneDirector::ChangeScene("Login", SceneDirector::LoadingType::Fade);
}

void TitleScene::Message(UIButton& button) {
    if (button.Name() == "Skip") EndLogo();
}

void TitleScene::ShowSkip() {
    _root->Child("Skip").SetActive(true);
}
