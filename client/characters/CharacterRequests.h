#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/CharacterRecords.h"

// Requests that raise characters, change their skins and draw their magic.

class WWWCharacterData : public RequestOf<WWWCharacterData, CharacterDataReq, CharacterDataAck> {};

class WWWUpLevelCharacter : public RequestOf<WWWUpLevelCharacter, UpLevelCharacterReq, UpLevelCharacterAck> {
protected:
    void Ack() override;
};

class WWWUpGradeCharacter : public RequestOf<WWWUpGradeCharacter, UpGradeCharacterReq, UpGradeCharacterAck> {
protected:
    void Ack() override;
};

class WWWUpEnchantCharacter : public RequestOf<WWWUpEnchantCharacter, UpEnchantCharacterReq, UpEnchantCharacterAck> {
protected:
    void Ack() override;
};

class WWWEquipItemCharacter : public RequestOf<WWWEquipItemCharacter, EquipItemCharacterReq, EquipItemCharacterAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

protected:
    void Ack() override;
};

class WWWGetSkinList : public RequestOf<WWWGetSkinList, GetSkinListReq, GetSkinListAck> {
protected:
    void Ack() override;
};

class WWWChangeSkin : public RequestOf<WWWChangeSkin, ChangeSkinReq, ChangeSkinAck> {
public:
    static WWWChangeSkin& Add(const Character& character, int skinId);  // creates the request without sending it

protected:
    void Ack() override;
};

class WWWLevelUpSkin : public RequestOf<WWWLevelUpSkin, LevelUpSkinReq, LevelUpSkinAck> {
protected:
    void Ack() override;
};

class WWWGetCharacterMagic : public RequestOf<WWWGetCharacterMagic, GetCharacterMagicReq, GetCharacterMagicAck> {
protected:
    void Ack() override;
};

class WWWAssignCharacterMagic
    : public RequestOf<WWWAssignCharacterMagic, AssignCharacterMagicReq, AssignCharacterMagicAck> {
protected:
    void Ack() override;
};

class WWWLockUnlockCharacterMagic
    : public RequestOf<WWWLockUnlockCharacterMagic, LockUnlockCharacterMagicReq, LockUnlockCharacterMagicAck> {
protected:
    bool HasRecords() override { return GetAck().isLocked; }  // if false, the field may just be missing
    void Ack() override;
};
