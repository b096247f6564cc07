#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/GachaRecords.h"

class GachaConsumeState;

// Requests for the box office.

class WWWGetGachaList : public RequestOf<WWWGetGachaList, GetGachaListReq, GetGachaListAck> {
protected:
    void Ack() override;
};

class WWWGetFreeGachaList : public RequestOf<WWWGetFreeGachaList, GetFreeGachaListReq, GetFreeGachaListAck> {
protected:
    void Ack() override;
};

class WWWGetGachaRecord : public RequestOf<WWWGetGachaRecord, GetGachaRecordReq, GetGachaRecordAck> {
protected:
    void Ack() override;
};

class WWWGachaCharacter : public RequestOf<WWWGachaCharacter, GachaCharacterReq, GachaCharacterAck> {
public:
    // Creates a request for `count` pulls, without sending it. They are paid for with the offer's currency or, in the
    // second form, as `state` says.
    static WWWGachaCharacter& Add(const GachaGroup& group, int64_t count);
    static WWWGachaCharacter& Add(const GachaGroup& group, int64_t count, const GachaConsumeState& state);

protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;

private:
    static void OnUpdate(SceneObject& box, UIButton& button);

    void StoreResults();
    void ShowResults();
    void CountMissions();
};
