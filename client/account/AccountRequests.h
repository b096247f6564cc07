#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/AccountRecords.h"

// Requests for the account, and for the saves, settings and notices that the server keeps for the client.

class WWWChangeName : public RequestOf<WWWChangeName, ChangeNameReq, ChangeNameAck> {
public:
    // Why the server refused the name, such as STATE_USERNAME_EXIST. STATE_SUCCESS if it didn't refuse.
    STATE Refusal() const { return _refusal; }

protected:
    bool GetAckState(AckParam& ack) override;

private:
    STATE _refusal = STATE_SUCCESS;
};

// Links the account to a platform account. PopupPlatformLogin or PopupOption handles the result.
class WWWIntegration : public RequestOf<WWWIntegration, IntegrationReq, IntegrationAck> {
protected:
    bool GetAckState(AckParam& ack) override;
};

// Deletes the account and everything that the device has stored about it.
class WWWResetAccount : public RequestOf<WWWResetAccount, ResetAccountReq, ResetAccountAck> {
protected:
    void Ack() override;
};

class WWWClientSave : public RequestOf<WWWClientSave, ClientSaveReq, ClientSaveAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

protected:
    bool isIndicator() const override { return false; }  // sent in the background, so it must not block taps
};

class WWWClientSaveGet : public RequestOf<WWWClientSaveGet, ClientSaveGetReq, ClientSaveGetAck> {
protected:
    bool HasRecords() override;
    void Ack() override;
};

class WWWGetDBGameConfig : public RequestOf<WWWGetDBGameConfig, GetDBGameConfigReq, GetDBGameConfigAck> {
protected:
    void Ack() override;
};

class WWWGetNotice : public RequestOf<WWWGetNotice, GetNoticeReq, GetNoticeAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

protected:
    void Ack() override;
};

class WWWAddMonitHistory : public RequestOf<WWWAddMonitHistory, AddMonitHistoryReq, AddMonitHistoryAck> {
public:
    static constexpr auto Channel = WebConnector::monitor;
    static constexpr bool DropsDoubleTaps = false;
};
