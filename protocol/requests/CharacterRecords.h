#pragma once

#include <cstdint>
#include <vector>

#include "protocol/owned/Character.h"
#include "protocol/owned/CharacterMagic.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/owned/Skin.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

// Requests that improve a character: level, grade, enchantment, skins and the magic board.

// The server reads only the _idx of the character.
struct RaiseCharacterReq : ReqParam {
    Shared<Character> _char;

    MORE_FIELDS(ReqParam, _char)
};

struct RaiseCharacterAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<Shared<Character>> _chars;

    MORE_FIELDS(AckParam, _items, _itemMoneys, _chars)
};

struct CharacterDataReq : ReqParam {
    int _id = 0;

    MORE_FIELDS(ReqParam, _id)
};

struct CharacterDataAck : AckParam {};

struct UpLevelCharacterReq : RaiseCharacterReq {};
struct UpLevelCharacterAck : RaiseCharacterAck {};

struct UpGradeCharacterReq : RaiseCharacterReq {};
struct UpGradeCharacterAck : RaiseCharacterAck {};

struct UpEnchantCharacterReq : RaiseCharacterReq {};

struct UpEnchantCharacterAck : AckParam {
    std::vector<Shared<Character>> _chars;

    MORE_FIELDS(AckParam, _chars)
};

struct EquipItemCharacterReq : RaiseCharacterReq {
    int _equipSlot = 0;                  // slots are numbered from 1
    std::vector<ItemReward> _needItems;  // the slot's material, and its substitute for any shortage

    MORE_FIELDS(RaiseCharacterReq, _equipSlot, _needItems)
};

struct EquipItemCharacterAck : RaiseCharacterAck {};

// The remaining items after paying for skins or magic.
struct RemainingAck : AckParam {
    std::vector<Shared<Item>> remainingItems;
    std::vector<Shared<ItemMoney>> remainingItemMonies;

    MORE_FIELDS(AckParam, remainingItems, remainingItemMonies)
};

struct GetSkinListReq : ReqParam {};

struct GetSkinListAck : AckParam {
    std::optional<std::vector<Skin>> skins;

    MORE_FIELDS(AckParam, skins)
};

struct ChangeSkinReq : ReqParam {
    int64_t _charIdx = 0;
    int _skinId = 0;  // 0 removes the skin

    MORE_FIELDS(ReqParam, _charIdx, _skinId)
};

struct ChangeSkinAck : AckParam {
    Shared<Character> _char;

    MORE_FIELDS(AckParam, _char)
};

struct LevelUpSkinReq : ReqParam {
    int designSkinID = 0;

    MORE_FIELDS(ReqParam, designSkinID)
};

struct LevelUpSkinAck : RemainingAck {
    int newLevel = 0;

    MORE_FIELDS(RemainingAck, newLevel)
};

struct GetCharacterMagicReq : ReqParam {};

struct GetCharacterMagicAck : AckParam {
    std::vector<CharacterMagic> characterMagics;

    MORE_FIELDS(AckParam, characterMagics)
};

struct AssignCharacterMagicReq : ReqParam {
    int characterID = 0;

    MORE_FIELDS(ReqParam, characterID)
};

struct AssignCharacterMagicAck : RemainingAck {
    std::vector<AssignedCharacterMagic> assignedCharacterMagics;

    MORE_FIELDS(RemainingAck, assignedCharacterMagics)
};

struct LockUnlockCharacterMagicReq : ReqParam {
    int characterID = 0;
    uint8_t positionNo = 0;

    MORE_FIELDS(ReqParam, characterID, positionNo)
};

struct LockUnlockCharacterMagicAck : AckParam {
    bool isLocked = false;

    MORE_FIELDS(AckParam, isLocked)
};
