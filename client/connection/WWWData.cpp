#include "client/connection/WWWData.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/connection/AutoRequest.h"
#include "client/connection/CheckRequestSpanTime.h"
#include "client/connection/ConnectionBox.h"
#include "client/connection/ConnectionHooks.h"
#include "client/connection/WWWLoader.h"
#include "client/connection/WWWRequest.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/events/hottimes/HotTimeRequests.h"
#include "client/frame/windows/PopupWait.h"
#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/controls/UIButton.h"
#include "engine/device/Device.h"
#include "engine/objects/Template.h"
#include "protocol/requests/System.h"
#include "tables/common/DesignStandardTime.h"

namespace {

enum Text {
    requiredTimeSync = 46019,
    maintenance = 46049,
    failedNet = 46051,
    checkVersion = 46052,
    blockedUser = 46054,
    eventBuffNotSync = 46064,
    kickedDevice = 46149,
    kicked = 46150
};

Ref<SceneObject> waitingObj, shopWaitingObj, timeSyncBox;

void Show(Ref<SceneObject>& indicator) {
    if (!indicator)
        indicator = ResManager::GetObject_Inst("Common/Indicator/", "Prefab_Indicator", SceneBase::CurrentRoot());
}

void Hide(Ref<SceneObject>& indicator) {
    if (indicator) indicator->Destroy();
}

bool IsLoading() {
    return Scenes::ActiveName() == "Loading";
}

std::string String(int id) {
    return std::string(TableManager::String(id));
}

std::string BlockText(const BlockInfo& info) {
    auto orFailed = [](std::string text) { return text.empty() ? String(failedNet) : text; };
    switch (info._type) {
        case BlockInfo::NONE: return String(failedNet);
        case BlockInfo::INVALID_CLIENT_FOCED_VERSION:
        case BlockInfo::INVALID_XML_VERSION:
        case BlockInfo::INVALID_CLIENT_MAJOR_VERSION:
        case BlockInfo::INVALID_CLIENT_MIDDLE_VERSION:
        case BlockInfo::INVALID_CLIENT_MINOR_VERSION: return String(checkVersion);
        case BlockInfo::USER_BLOCK: return FormatText(String(blockedUser), info._reason, info._dueDate);
        case BlockInfo::USER_KICK: return orFailed(String(kicked));
        case BlockInfo::USER_KICK_DEVICE: return orFailed(String(kickedDevice));
        default: return {};
    }
}

void ShowBlock(const BlockInfo& info) {
    if (info._type != BlockInfo::SERVER_MAINTERNANCE) return WebConnector::OnError(BlockText(info));
    const auto end =
        TableManager::Get<DesignStandardTime>().GetStandardTime(Option::GetLanguage(), info._dueDate, true);
    ConnectionHooks::Get().showMaintenance(FormatText(String(maintenance), end), info._reason);
}

void AskForTimeSync() {
    if (!timeSyncBox) timeSyncBox = ConnectionBox::ShowReturnToTitle(TableManager::String(requiredTimeSync));
}

}  // namespace

void WWWData::Req(UIButton& btn) {
    BtnLock(btn);
    Req();
}

void WWWData::Req() {
    if (std::exchange(_IsReq, true)) return;
    const Traits traits = GetTraits();
    const bool isDoubleTap = _reqButton.empty() && traits.dropsDoubleTaps && !CheckRequestSpanTime::Check(traits.name);
    if (isDoubleTap) return Drop();
    for (auto& button : _reqButton)
        if (button) button->SetEnabled(false);
    FillRequest();
    WebConnector::GetInstance(traits.channel).Request(*this);
}

void WWWData::FillRequest() {
    ReqParam& record = Request();
    record._User = Global::Instance()._User;
    record._version = Vorlith::System::version;
    record._ePlatForm = ePlatform::aos;
    record._nLangType = static_cast<int>(Option::GetLanguage());
    record._clientUDID = Device::Id();
    record._adId = ConnectionHooks::Get().adId();
}

void WWWData::Send() try {
    // Set the time only now. The player may have waited a long time for the connection, and the server refuses old
    // requests.
    Request()._time = Util::GetCurrentTime();
    const std::string url = WebConnector::getConnectURL(Name() + "Req", _path.empty() ? "api/" + Name() + "/" : _path);
    Run(WWWRequest::Request(*this, url, _isPost ? WriteRequest() : ""));
} catch (const std::exception& error) {
    // No response would ever arrive, and the channel would wait forever.
    Log::Error(fmt::format("{} cannot be sent: {}", Name(), error.what()));
    WebConnector::OnNetworkError("C");
}

std::string WWWData::Name() const {
    std::string name(GetTraits().name);
    ReplaceAll(name, "WWW", "");
    return name;
}

void WWWData::BtnLock(UIButton& btn) {
    _reqButton.push_back(btn);
}

void WWWData::Dispose() {
    // The requests of all channels share the indicator, so only the last one removes it.
    auto needsIt = [this](const Ref<WWWData>& other) { return other && other.Get() != this && other->isIndicator(); };
    bool isLast = true;
    for (int channel = 0; channel < static_cast<int>(WebConnector::size); ++channel) {
        auto& connector = WebConnector::GetInstance(static_cast<WebConnector::eType>(channel));
        if (needsIt(connector._current) || std::ranges::any_of(connector._requestQueue, needsIt)) isLast = false;
    }
    if (!HasVanished() && isIndicator() && isLast) removeStaticIndicator();
    Remove();
}

void WWWData::Destroyed() {
    for (auto& button : _reqButton)
        if (button) button->SetEnabled(true);
}

void WWWData::Drop() {
    const auto loader = _loader;
    Remove();  // leaves the indicator alone, which may belong to an earlier request
    if (!loader) return;
    loader->OnFailed();
    if (!WebConnector::IsErrorShown()) WebConnector::OnNetworkError();
}

void WWWData::Abandon() {
    if (_loader) _loader->OnFailed();
    Dispose();
}

bool WWWData::Result(bool wwwResult) {
    PopupWait::Close();
    if (!wwwResult) return false;
    _isUserRead = false;
    AckParam& ack = Answer();
    const bool isForHandler = GetAckState(ack);
    if (isForHandler) {
        Guarded(this, "an answer", [this] {
            Ack();
            _isAcked = true;
        });
    }
    CallBack();
    // An error in our own code doesn't end the session, but a loader can't do without the data that it has requested.
    const bool isLost = isForHandler && !_isAcked && _loader;
    return ack._result == STATE_SUCCESS && !isLost;
}

bool WWWData::GetAckState(AckParam& ack) {
    switch (ack._result) {
        case STATE_SUCCESS: return true;
        case STATE_IGNORE_ACK: break;
        case STATE_CHANGE_SCENE:
            // A scene that this game doesn't have would leave the screen black.
            SceneDirector::ChangeScene(Templates::Find("Scene/" + ack._resultValue) ? ack._resultValue : "Title",
                                       SceneDirector::LoadingType::Fade);
            break;
        case STATE_IGNORE_ACK_INSTANCE_MSG: ConnectionHooks::Get().showToast(ack._resultValue); break;
        case STATE_IGNORE_ACK_MSG_BOX: MsgBox::Instance().Show(MsgBox::MsgBox_One, ack._resultValue); break;
        case STATE_CHECK_BLOCK: ShowBlock(ack._blockInfo); return Refuse(ack);
        case STATE_REQUIRED_TIME_SYNC: AskForTimeSync(); return Refuse(ack);
        case STATE_EVENT_BUFF_NOT_SYNC:
            ConnectionHooks::Get().showToast(String(eventBuffNotSync));
            WebConnector::Instance().Add<WWWGetEventBuff>().Req();
            ack._result = STATE_SUCCESS;
            return false;
        default:
            Log::Error(fmt::format("response content error: {} {}", Name(), static_cast<int>(ack._result)));
            return false;
    }
    ack._result = STATE_SUCCESS;
    return HasRecords();
}

// The player has been told, so the refusal counts as a success. A loader still fails, because it gets no data.
bool WWWData::Refuse(AckParam& ack) {
    ack._result = STATE_SUCCESS;
    if (_loader) _loader->OnFailed();
    return false;
}

void WWWData::ReadUser() {
    if (!std::exchange(_isUserRead, true)) CUser::SetData(Global::Instance()._User, Answer()._User);
}

// The indicator blocks touches, so requests that the player doesn't know about must not show it. These are periodic
// requests, and reports on a side channel that no button has sent.
bool WWWData::isIndicator() const {
    const bool isReport = GetTraits().channel != WebConnector::normal && _reqButton.empty();
    return !IsLoading() && !isReport && !Object().Get<AutoRequest>();
}

void WWWData::createIndicator() const {
    if (isIndicator()) createStaticIndicator();
}

void WWWData::createStaticIndicator() {
    if (!IsLoading()) Show(waitingObj);
}

void WWWData::removeStaticIndicator() {
    Hide(waitingObj);
}

void WWWData::createShopIndicator() {
    Show(shopWaitingObj);
}

void WWWData::removeShopIndicator() {
    Hide(shopWaitingObj);
}

bool WWWData::HasIndicator() {
    return waitingObj || shopWaitingObj;
}
