#pragma once

#include <cstdint>
#include <vector>

#include "protocol/owned/Character.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/owned/Party.h"
#include "protocol/progress/Stage.h"
#include "protocol/progress/World.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

// The player's belongings and progress, which are loaded at login, and the player's parties.

struct GetItemMoneysReq : ReqParam {
    std::vector<int> _itemIds;  // empty means all currencies
    bool _isMoney = false;

    MORE_FIELDS(ReqParam, _itemIds, _isMoney)
};

struct GetItemMoneysAck : AckParam {
    std::vector<Shared<ItemMoney>> _list;

    MORE_FIELDS(AckParam, _list)
};

struct GetItemsReq : ReqParam {};

struct GetItemsAck : AckParam {
    std::vector<Shared<Item>> _items;

    MORE_FIELDS(AckParam, _items)
};

struct GetCharactersReq : ReqParam {};

struct GetCharactersAck : AckParam {
    std::vector<Shared<Character>> _chars;

    MORE_FIELDS(AckParam, _chars)
};

struct GetStageReq : ReqParam {};

struct GetStageAck : AckParam {
    std::vector<Stage> _list;
    std::vector<World> _listWorld;

    MORE_FIELDS(AckParam, _list, _listWorld)
};

struct GetPartyReq : ReqParam {};

struct GetPartyAck : AckParam {
    std::vector<Party> _partyList;

    MORE_FIELDS(AckParam, _partyList)
};

struct SetPartyReq : ReqParam {
    int _curSlot = 0;               // the party to use from now on
    std::vector<Party> _partyList;  // only the changed parties

    MORE_FIELDS(ReqParam, _curSlot, _partyList)
};

struct SetPartyAck : AckParam {
    std::vector<Party> _partyList;  // all parties

    MORE_FIELDS(AckParam, _partyList)
};
