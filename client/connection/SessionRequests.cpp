#include "client/connection/SessionRequests.h"

#include "base/time/GameClock.h"
#include "client/connection/ConnectionHooks.h"
#include "client/connection/RequestRecords.h"
#include "client/core/Option.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/device/Device.h"

template class RequestOf<WWWGetSession, GetSesionParamReq, GetSesionParamAck>;
template class RequestOf<WWWConnect, ConnectReq, ConnectAck>;

WWWGetSession::WWWGetSession() {
    _path = "getSession/get";
    _isPost = false;
}

void WWWGetSession::Ack() {
    Util::SetServerTime(GetAck()._time);  // the next request has to carry this time
    WebConnector::Connect();
}

void WWWConnect::Req() {
    ConnectReq& record = GetReq();
    record._userKey = Global::LoginID();
    record._osType = Device::osText.substr(0, Device::osText.find('/'));
    record._modelName = Device::model;
    WWWData::Req();
}

void WWWConnect::Ack() {
    const ConnectAck& ack = GetAck();
    WebConnector::_requestKey = ack._requestKey;
    WebConnector::_accountPermission = ack._accountPermission;
    for (auto& tell : ConnectionHooks::Get().loggedIn) Guarded(this, "a login", [&] { tell(ack); });
    Option::ChangeAccount(ack._userKey);
    TakeLinks(ack);

    const bool isLinked = !Global::GoogleID().empty() || !Global::AppleID().empty();
    if (isLinked || !ConnectionHooks::Get().offerPlatformLogin()) SceneDirector::ChangeScene("Main");
    _bDailyLogin = ack._isFirstLogin;
}

void WWWConnect::TakeLinks(const ConnectAck& ack) {
    Global::SetGoogleID("");
    Global::SetAppleID("");
    const size_t count = std::min(ack._alreadyIntegrations.size(), ack._alreadyIntegrationKeys.size());
    for (size_t i = 0; i < count; ++i) {
        const std::string& key = ack._alreadyIntegrationKeys[i];
        if (ack._alreadyIntegrations[i] == IntegrationReq::GoogleSign) Global::SetGoogleID(key);
        if (ack._alreadyIntegrations[i] == IntegrationReq::AppleSign) Global::SetAppleID(key);
    }
}
