#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/AccountRecords.h"

// The account itself, and what the server keeps or decides for the client.

class WWWChangeName : public RequestOf<WWWChangeName, ChangeNameReq, ChangeNameAck> {
public:
    // Why the server does not take the name, for who is called back: STATE_USERNAME_EXIST and the like.
    STATE Refusal() const { return _refusal; }

protected:
    bool GetAckState(AckParam& ack) override;

private:
    STATE _refusal = STATE_SUCCESS;
};

// Links the account with one of a platform. The windows that offer it hear what came of it.
class WWWIntegration : public RequestOf<WWWIntegration, IntegrationReq, IntegrationAck> {
protected:
    bool GetAckState(AckParam& ack) override;
};

// Deletes the account, and all that the device knows of it.
class WWWResetAccount : public RequestOf<WWWResetAccount, ResetAccountReq, ResetAccountAck> {
protected:
    void Ack() override;
};

class WWWClientSave : public RequestOf<WWWClientSave, ClientSaveReq, ClientSaveAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;

protected:
    bool isIndicator() const override { return false; }  // it leaves unasked, and must cost no tap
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
    static constexpr bool IsCheckRequestSpanTime = false;

protected:
    void Ack() override;
};

class WWWAddMonitHistory : public RequestOf<WWWAddMonitHistory, AddMonitHistoryReq, AddMonitHistoryAck> {
public:
    static constexpr auto Channel = WebConnector::monitor;
    static constexpr bool IsCheckRequestSpanTime = false;
};
