#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/MailRecords.h"

// Requests for the mailbox.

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
    static constexpr bool DropsDoubleTaps = false;  // several follow at once when the store restores purchases

    using WWWData::Req;
    void Req(Storage::eType type);  // call it after filling in the mails

protected:
    bool GetAckState(AckParam& ack) override;
    // Without rewards nothing was paid out, so the mails must stay in the box.
    bool HasRecords() override { return !GetAck()._rewardList.empty(); }
    void Ack() override;

private:
    void AddSkin();
    void ShowCharacters();
};

// Gets only the index of the newest mail in each box, for the "new" mark. Sent after responses that may have brought
// mail.
class WWWGetLastStorage : public RequestOf<WWWGetLastStorage, GetLastStorageReq, GetLastStorageAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

    static void AddReq();

    static inline DateTime _lastGetTime;  // when the last response arrived; MinValue before the first

protected:
    bool isIndicator() const override { return false; }  // sent in the background, so it must not block taps
    void Ack() override;
};
