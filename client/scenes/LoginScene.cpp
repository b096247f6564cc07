#include "client/scenes/LoginScene.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "base/program/Settings.h"
#include "base/text/TextFormat.h"
#include "base/text/Trim.h"
#include "base/time/GameClock.h"
#include "client/account/PopupMaintenance.h"
#include "client/account/PopupPolicy.h"
#include "client/connection/WebConnector.h"
#include "client/core/Config.h"
#include "client/core/ConfigLoader.h"
#include "client/core/DataContainer.h"
#include "client/core/DownLoadTexture.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/developer/PopupDevelopTestInput.h"
#include "client/frame/developer/ServerSelect.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/scenes/StartupStep.h"
#include "client/services/AnalyticsIntegration.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/files/PackCache.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "protocol/requests/System.h"
#include "tables/TableManager.h"
#include "tables/common/DesignStandardTime.h"

namespace {

enum Text {
    diskIsFull = 46055,
    starting = 100002,
    connected = 100003,
    checkingVersion = 100004,
    patchQuestion = 100013,
    kilobytes = 100014,
    megabytes = 100015,
    patchTitle = 100016,
    aMinute = 100017,
    minutes = 100018,
    patchFailed = 100019,
    newVersion = 100020,
    noConfiguration = 100022,
    maintenance = 100024,
    tablesLoaded = 100025
};

constexpr float stepDelay = 0.1f;
constexpr int developerPort = 47605, timeServerPort = 30003;
constexpr const char* developerObjects[] = {"Login",      "Create",          "ServerSelect",
                                            "InputGuest", "InputGuestLocal", "LocalSaveReset",
                                            "GuestID",    "TimeServer",      "MyPC"};

void MoveTitle() {
    SceneDirector::ChangeScene("Title", SceneDirector::LoadingType::FadeEffect);
}

void LogInAtDevelopersServer() {
    WebConnector::setConnectInfo(false, Settings::Get("DEVELOPER_SERVER"), developerPort);
    Global::Instance().LoginToServer();
}

void LogInAtTimeServer() {
    WebConnector::setConnectInfo(true, Settings::Get("TIME_SERVER"), timeServerPort);
    WebConnector::setConnectPingInfo(Settings::Get("TIME_SERVER"), timeServerPort);
    Global::Instance().LoginToServer();
}

// Returns defaultValue for a setting that is missing or damaged, because that must not stop the login.
template <class T>
T Number(std::string_view key, const std::string& text, T defaultValue) {
    if (text.empty()) return defaultValue;
    if (auto number = TryParseNumber<T>(text)) return *number;
    Log::Error(fmt::format("The setting {} is not a number", key));
    return defaultValue;
}
template <class T>
T EnvironmentNumber(std::string_view key, T defaultValue) {
    return Number(key, Config::GetEnvironmentConfig(key), defaultValue);
}
int ConnectNumber(std::string_view key) {
    return Number(key, Config::GetConnectConfig(key), 0);
}
struct TimeSetting {
    std::string text;
    std::optional<DateTime> time;
};
TimeSetting EnvironmentTime(std::string_view key) {
    const std::string text(Trim(Config::GetEnvironmentConfig(key)));
    const auto time = DateTime::TryParseAny(text);
    if (!time && !text.empty()) Log::Error(fmt::format("The setting {} is not a time", key));
    return {text, time};
}

std::string SizeText(int64_t bytes) {
    constexpr int64_t kilobyte = 1024, megabyte = kilobyte * kilobyte;
    return bytes >= megabyte ? FormatText(TableManager::CommonString(megabytes), bytes / megabyte)
                             : FormatText(TableManager::CommonString(kilobytes), bytes / kilobyte);
}

std::string TimeText(int seconds) {
    return seconds > 60 ? FormatText(TableManager::CommonString(minutes), seconds / 60)
                        : std::string(TableManager::CommonString(aMinute));
}

}  // namespace

void LoginScene::InitScene() {
    InitSceneStart();
    _isDebug = Device::IsEditor();
    _login = ResManager::GetObject_Inst("Common/", "Prefab_LoginScene", *_root);
    _login->SetName("LoginScene");
    _guestId = _login->Child("GuestID").Need<UILabel>();
    _loginState = _login->Child("State/Label").Need<UILabel>();
    for (auto* name : developerObjects) _login->Child(name).SetActive(_isDebug);
    _login->Child("BG").Need<UIWidget>().SetSize(LetterBox::VisibleSize());
    ShowTitlePicture();
    InitSceneEnd();
}

void LoginScene::ShowTitlePicture() {
    using enum SupportLanguage::Language;
    const auto language = Option::GetLanguage();
    const char* name = language == Korean ? "Title" : language == Japanese ? "Title_jp" : "Title_en";
    if (auto picture = ResManager::GetTexture2D("Common/Title/", name))
        _login->Child("Title").Need<UISprite>().SetPicture(picture);
}

void LoginScene::EnterScene() {
    EnterSceneStart();
    SoundManager::Instance().PlayBGM(Sound::BGM___Title_BGM);
    SceneDirector::BuildButtonMessage(*_login, {this, &LoginScene::Message});
    _login->Child("ServerList").GetOrAdd<ServerSelect>().init();
    SetState(starting);
    _guestId->SetText(Global::LoginID());
    ConfigLoader::Instance().GetDownLoadConfig(ConfigLoader::eType::Envrionment, {this, &LoginScene::EndEnvironment});
    EnterSceneEnd();
}

void LoginScene::SetState(int languageID) {
    _loginState->SetText(TableManager::CommonString(languageID));
}

void LoginScene::Fail(int languageID) {
    auto& boxes = MsgBox::Instance();
    boxes.Show(MsgBox::MsgBox_One, TableManager::CommonString(languageID),
               {&boxes, [&boxes](SceneObject& box, UIButton&) {
                    MoveTitle();
                    boxes.Close(box);
                }});
}

void LoginScene::EndEnvironment(bool isResult, const std::string& strResult) {
    auto read = [&] { Config::InitEnvironmentConfig(strResult); };
    if (!isResult || !DoStartupStep("Environment settings", read)) return Fail(noConfiguration);
    ConfigLoader::Instance().GetDownLoadParticialConnectConfig({this, &LoginScene::EndParticialConnectConfig});
}

void LoginScene::EndParticialConnectConfig(bool isResult, const std::string& strResult) {
    // The game can do without the addresses in this file.
    if (isResult && !strResult.empty())
        DoStartupStep("Own addresses of requests", [&] { Config::InitParticialConnectConfig(strResult); });
    ConfigLoader::Instance().GetAssetBundleCRCConfig({this, &LoginScene::EndAssetBundleCRCConfig});
}

void LoginScene::EndAssetBundleCRCConfig(bool isResult, const std::string& strResult) {
    auto read = [&] {
        Config::InitAssetCRCConfig(strResult);
        PatchManager::Instance().SetCRC(Config::_dicAssetCRCConfig);
    };
    if (!isResult || !DoStartupStep("Checksums of packs", read)) return Fail(noConfiguration);
    ConfigLoader::Instance().GetDownLoadConfig(ConfigLoader::eType::Connect, {this, &LoginScene::EndConnectConfig});
}

void LoginScene::EndConnectConfig(bool isResult, const std::string& strResult) {
    auto read = [&] { Config::InitConnectConfig(strResult); };
    if (!isResult || !DoStartupStep("Addresses of the server", read)) return Fail(noConfiguration);
    SetConnectInfo();
    WebConnector::AttachPingChecker();
    Invoke(&LoginScene::SuccessFacebookInit, stepDelay);
}

void LoginScene::SetConnectInfo() {
    WebConnector::setConnectInfo(Config::GetConnectConfig("HTTPS") == "1", Config::GetConnectConfig("DEFAULT_IP"),
                                 ConnectNumber("DEFAULT_PORT"));
    WebConnector::setConnectPingInfo(Config::GetConnectConfig("PING_IP"), ConnectNumber("PING_PORT"));
}

void LoginScene::SuccessFacebookInit() {
    SetState(connected);
    Invoke(&LoginScene::CheckClientVersion, stepDelay);
}

void LoginScene::CheckClientVersion() {
    SetState(checkingVersion);
    Log::LogEnable(Config::GetEnvironmentConfig("CLIENT_LOG_FLAG") == "1");
    const int own = Vorlith::System::version.CLIENT_FORCED_VERSION;
    if (own >= EnvironmentNumber("CLIENT_FORCED_VERSION", own)) return Invoke(&LoginScene::CheckPatch, stepDelay);
    MsgBox::Instance().Show(MsgBox::MsgBox_One, TableManager::CommonString(newVersion),
                            {this, &LoginScene::MoveDownLoadPage});
}

// The box stays open, because the player can't continue with this version.
void LoginScene::MoveDownLoadPage(SceneObject&, UIButton&) {
    const char* page = Device::IsIPhone() ? "DOWNLOAD_PAGE_IOS" : "DOWNLOAD_PAGE_ANDROID";
    Device::OpenUrl(_isDebug ? Settings::Get("DEVELOPER_DOWNLOAD_PAGE") : Config::GetEnvironmentConfig(page));
}

void LoginScene::CheckPatch() {
    DataContainer::Instance().InitAssetBundleURL(Config::GetPatchBaseDownLoadURL(),
                                                 Config::GetTargetPlatformDownLoadURL(),
                                                 Config::GetEnvironmentConfig("PATH_MANIFEST_ANDROID"));
    PatchManager::Instance().CheckPatchInfo({this, &LoginScene::callBackPatch});
}

void LoginScene::callBackPatch(PatchManager::PATCH_STATE state) {
    using enum PatchManager::PATCH_STATE;
    switch (state) {
        case NONE:
        case UPDATE_PATCH: return;
        case GET_PATCH_CHECK:
            if (PatchManager::Instance().CheckExistPatch()) AskForPatch();
            return;
        case END:
            Log::Normal("Finish Patch");
            AnalyticsIntegration::LogComplete("patch");
            return Invoke(&LoginScene::PreLoadAssetBundle, stepDelay);
        default: return Fail(patchFailed);
    }
}

void LoginScene::AskForPatch() {
    auto& patches = PatchManager::Instance();
    auto& boxes = MsgBox::Instance();
    auto box = boxes.Show(MsgBox::MsgBox_Two,
                          FormatText(TableManager::CommonString(patchQuestion), SizeText(patches.GetDownLoadSize()),
                                     TimeText(patches.GetDownLoadTime())),
                          {this, &LoginScene::GotoUpdatePatch});
    boxes.ChangeNotice(*box, patchTitle);
}

void LoginScene::GotoUpdatePatch(SceneObject& box, UIButton& button) {
    if (button.Name() == "Yes")
        PatchManager::Instance().UpdatePatch();
    else
        MoveTitle();
    MsgBox::Instance().Close(box);
}

void LoginScene::PreLoadAssetBundle() {
    DataContainer::Instance().PreLoadAssetBundleStart({this, &LoginScene::DataLoad});
}

void LoginScene::DataLoad() {
    auto& packs = DataContainer::Instance();
    if (auto failed = std::exchange(packs._failedLoadAssetBundleList, {}); !failed.empty()) {
        for (auto& name : failed) PackCache::Remove(packs.MakeAssetBundleURL(name));
        return Fail(patchFailed);
    }
    if (!DoStartupStep("Tables", &TableManager::LoadData)) return Fail(patchFailed);
    DownLoadTexture::RemoveOld();
    Vorlith::System::version.XML_CRC = PatchManager::Instance().GetAssetBundleCRC("xmlconvert");
    SetState(tablesLoaded);
    Invoke(&LoginScene::CheckMainternance, stepDelay);
}

void LoginScene::CheckMainternance() {
    const auto start = EnvironmentTime("MAINTERNANCE_START_TIME"), end = EnvironmentTime("MAINTERNANCE_END_TIME");
    const auto now = Util::GetCurrentTime();
    // If a time can't be read, assume that maintenance is on: someone meant to close the game.
    const bool isClosed =
        !start.text.empty() && !end.text.empty() && start.time.value_or(now) <= now && now <= end.time.value_or(now);
    if (!isClosed) return Invoke(&LoginScene::CheckPolicyAgree, stepDelay);
    const auto shownEnd =
        end.time ? TableManager::Get<DesignStandardTime>().GetStandardTime(Option::GetLanguage(), *end.time, true)
                 : end.text;
    PopupManager::Instance().Show<PopupMaintenance>()->InitPopup(
        FormatText(TableManager::CommonString(maintenance), shownEnd), "");
}

void LoginScene::CheckPolicyAgree() {
    const short version = EnvironmentNumber("SERVICE_POLICY_VERSION", short{1});
    const auto agreed = TryParseNumber<short>(Option::GetOption(Option::OptionType::ServicesPolicy, ""));
    if (agreed && *agreed >= version) return Invoke(&LoginScene::StartLogin, stepDelay);
    PopupManager::Instance().Show<PopupPolicy>()->InitPopup(version);
}

void LoginScene::StartLogin() {
    const bool isNewGuest = Global::LoginID().empty();
    Global::MakeGuestID();
    if (isNewGuest && !Preferences::Flush()) {
        Global::SetLoginID("");  // after a restart, this account would be lost
        return WebConnector::OnError(TableManager::String(diskIsFull));
    }
    _guestId->SetText(Global::LoginID());
    _isPossibleLogin = true;
    if (!_isDebug) Global::Instance().LoginToServer();
}

void LoginScene::Message(UIButton& button) {
    if (!_isDebug || !_isPossibleLogin || !TableManager::IsLoaded()) return;
    using enum PopupDevelopTestInput::InputType;
    auto& popups = PopupManager::Instance();
    const std::string& name = button.Name();
    if (name == "Login") return Global::Instance().LoginToServer();
    if (name == "Create") return AskForNewAccount();
    if (name == "LocalSaveReset") return Option::DeleteAll();
    if (name == "InputGuest") return popups.Show<PopupDevelopTestInput>()->InitPopup(GuestLogin);
    if (name == "InputGuestLocal") return popups.Show<PopupDevelopTestInput>()->InitPopup(GuestLoginLocal);
    if (name == "MyPC") return LogInAtDevelopersServer();
    if (name == "TimeServer") return LogInAtTimeServer();
}

void LoginScene::AskForNewAccount() {
    MsgBox::Instance().Show(MsgBox::MsgBox_Two, "Reset Account?", {this, &LoginScene::callCreate});
}

void LoginScene::callCreate(SceneObject& box, UIButton& button) {
    if (button.Name() == "Yes") {
        Global::SetLoginID("");
        WebConnector::Stop();
        MoveTitle();
    }
    MsgBox::Instance().Close(box);
}
