#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/MailRecords.h"

// The mailbox.

class WWWGetStorage : public RequestOf<WWWGetStorage, GetStorageReq, GetStorageAck> {
public:
    using WWWData::Req;
    void Req(Storage::eType type);

protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;

private:
    bool _hasList = false;
};

class WWWRecvStorage : public RequestOf<WWWRecvStorage, RecvStorageReq, RecvStorageAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;  // one follows each payment that the store restores

    using WWWData::Req;
    void Req(Storage::eType type);  // once the mails are filled in

protected:
    bool GetAckState(AckParam& ack) override;
    bool HasRecords() override { return !GetAck()._rewardList.empty(); }  // else the mail is not paid, and stays
    void Ack() override;

private:
    void AddSkin();
    void ShowCharacters();
};

// Only the newest index of each box, for the mark. Follows every answer that may have brought mail.
class WWWGetLastStorage : public RequestOf<WWWGetLastStorage, GetLastStorageReq, GetLastStorageAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;

    static void AddReq();

    static inline DateTime _lastGetTime;  // of the last answer; long ago before the first

protected:
    bool isIndicator() const override { return false; }  // it leaves unasked, and must cost no tap
    void Ack() override;
};
