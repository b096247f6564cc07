#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/PlayerRecords.h"

// Requests that load the player's belongings, progress and parties at login, and one that changes the parties.

class WWWGetItemMoneys : public RequestOf<WWWGetItemMoneys, GetItemMoneysReq, GetItemMoneysAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

protected:
    void Ack() override;
};

class WWWGetItems : public RequestOf<WWWGetItems, GetItemsReq, GetItemsAck> {
protected:
    void Ack() override;
};

class WWWGetCharacters : public RequestOf<WWWGetCharacters, GetCharactersReq, GetCharactersAck> {
protected:
    void Ack() override;
};

class WWWGetStage : public RequestOf<WWWGetStage, GetStageReq, GetStageAck> {
protected:
    void Ack() override;
};

class WWWGetParty : public RequestOf<WWWGetParty, GetPartyReq, GetPartyAck> {
protected:
    void Ack() override;
};

class WWWSetParty : public RequestOf<WWWSetParty, SetPartyReq, SetPartyAck> {
protected:
    void Ack() override;
};
