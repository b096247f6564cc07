#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/CollectionRecords.h"

// Requests for the character book and for collections, and for the rewards of both.

class WWWGetBookCharacter : public RequestOf<WWWGetBookCharacter, GetBookCharacterReq, GetBookCharacterAck> {
protected:
    void Ack() override;
};

class WWWRewardBookCharacter
    : public RequestOf<WWWRewardBookCharacter, RewardBookCharacterReq, RewardBookCharacterAck> {
protected:
    void Ack() override;
};

class WWWGetCollection : public RequestOf<WWWGetCollection, GetCollectionReq, GetCollectionAck> {
protected:
    void Ack() override;
};

class WWWRewardCollection : public RequestOf<WWWRewardCollection, RewardCollectionReq, RewardCollectionAck> {
protected:
    void Ack() override;
};
