#include "support/client/ConnectionFixture.h"

#include "client/connection/CheckRequestSpanTime.h"
#include "client/connection/InstallConnection.h"
#include "client/core/Option.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/player/PlayerHooks.h"
#include "engine/device/Device.h"
#include "engine/widgets/UILabel.h"
#include "protocol/wire/Crypto.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/MessageHelper.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"

using Vorlith::MessageHelper;

namespace {

constexpr std::string_view ping = "http://ping";

// Returns "BuyItem" for "http://game/api/BuyItem/".
std::string NameOf(std::string_view url) {
    url.remove_suffix(url.ends_with('/'));
    return std::string(url.substr(url.rfind('/') + 1));
}

}  // namespace

ConnectionFixture::ConnectionFixture() {
    Device::Start({.dataFolder = device.path, .isOffscreen = true});
    Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = {}});
    PlayerHooks::Get() = {};
    hooks = {};
    InstallConnection();
    Option::SetAccountHooks({.saveVolumes = [] {}, .resetLanguage = [] {}});
    hooks.adId = [] { return ""; };
    hooks.logTimeOut = [](auto, auto) {};
    hooks.offerPlatformLogin = [] { return false; };
    hooks.showToast = [this](auto& text) { Note(fmt::format("toast \"{}\"", text)); };
    answer = [this](auto& request) { return Receive(request); };
    RegisterTables();
    SetTexts("");
    WebConnector::setConnectInfo(false, "game/", 0);
    WebConnector::setConnectPingInfo(ping, 0);
    Start();
}

ConnectionFixture::~ConnectionFixture() {
    EXPECT_EQ(log.Count("secret"), 0);
    WebConnector::_requestKey.clear();
    Global::Instance() = {};
    hooks = {};
}

void ConnectionFixture::Start() {
    CheckRequestSpanTime::CheckDicClear();
    WebConnector::Start();
    while (SceneDirector::Instance().IsChangeScene()) Frame();
    Enter("Main");
    Calls();
}

void ConnectionFixture::SetTexts(const std::string& rows) {
    Option::SetLanguage(SupportLanguage::Language::English);
    TableManager::SetLanguages(Option::GetLanguage, Option::GetLanguageOrg);
    TableManager::ClearData();
    TableManager::SetSource([rows](auto) {
        return std::vector<TableFile>{
            {"language", "<Root>" + rows + "</Root>"},
            {"commonLanguage", "<Root><a id='100134' english='{0}&#10; ErrorCode : {1}'/></Root>"},
            {"standardTime", "<Root><a id='1' language='English' utc='+9'/></Root>"},
            {"teamLevel", "<Root><a teamLevel='1' teamExp='100'/></Root>"}};
    });
    TableManager::LoadData();
}

std::optional<WebAnswer> ConnectionFixture::Receive(const WebRequest& request) {
    if (request.Url() == ping) return ++pings, WebAnswer{.error = isReachable ? "" : "unreachable", .status = 200};

    const std::string name = NameOf(request.Url());
    Note(name + " sent");
    Received entry{.name = name};
    if (!request.SentBody().empty()) {
        auto message = MessageHelper::GetMessage(request.SentBody(), true);
        auto envelope = message.data.As<Envelope>();
        entry = {name, envelope.requestKey, envelope.inputParam, message.enableCompression};
    }
    received.push_back(entry);

    auto found = answers.find(name);
    if (found == answers.end()) return WebAnswer{.status = 200, .body = Frame(R"({"_result":1})")};
    if (!found->second) return std::nullopt;
    return WebAnswer{.error = found->second->empty() ? "broken" : "", .status = 200, .body = *found->second};
}

std::string ConnectionFixture::Frame(const std::string& json, bool isCompressed) {
    return MessageHelper::MakeMessage(json, isCompressed, true);
}

std::string ConnectionFixture::Calls() {
    for (auto& line : std::exchange(progress.lines, {})) Note("progress " + line);
    for (auto* label : MsgBox::Instance().Object().AllBelow<UILabel>())
        if (label->Name() == "Msg") Note(fmt::format("box \"{}\"", label->Text()));
    if (SceneDirector::Instance().IsChangeScene()) Note("to " + SceneDirector::GetLastScene());
    if (calls.ends_with(", ")) calls.resize(calls.size() - 2);
    return std::exchange(calls, "");
}

void ConnectionFixture::PressBox() {
    auto buttons = MsgBox::Instance().Object().AllBelow<UIButton>(false);
    ASSERT_FALSE(buttons.empty());
    auto click = buttons.back()->onClick.front();
    click(*buttons.back());
}
