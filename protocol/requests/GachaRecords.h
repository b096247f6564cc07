#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "protocol/gacha/GachaGroup.h"
#include "protocol/owned/Character.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

// The box office: its offers, the player's records, and the pull.

struct GetGachaListReq : ReqParam {
    bool _isPoupOpen = false;  // the client reopens the list when it gets the response

    MORE_FIELDS(ReqParam, _isPoupOpen)
};

struct GetGachaListAck : AckParam {
    std::vector<Shared<GachaGroup>> _list;

    MORE_FIELDS(AckParam, _list)
};

struct GetFreeGachaListReq : ReqParam {};

struct GetFreeGachaListAck : AckParam {
    std::vector<Shared<GachaGroup>> _list;
    std::vector<GachaRecord> _recordList;

    MORE_FIELDS(AckParam, _list, _recordList)
};

struct GetGachaRecordReq : ReqParam {};

struct GetGachaRecordAck : AckParam {
    std::vector<GachaRecord> _list;
    std::vector<GachaAdditionalReward> _additionalRewardList;

    MORE_FIELDS(AckParam, _list, _additionalRewardList)
};

struct GachaCharacterReq : ReqParam {
    int _gachaIdx = 0;
    int _gachaBonusGroupId = 0;
    bool _isFree = false;
    bool _isItem = false;      // at least one pull is paid for with tickets
    int64_t _isItemCount = 0;  // number of pulls paid for with tickets
    int _gachaChangeId = 0;
    int64_t _buyCount = 0;
    int _reqStep = 0;

    bool _isMixed() const { return _isItemCount > 0 && _isItemCount != _buyCount; }

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        ReqParam::Fields(self, f);
        FIELDS_EACH(FIELDS_VISIT, _gachaIdx, _gachaBonusGroupId, _isFree, _isItem, _isItemCount, _gachaChangeId,
                    _buyCount, _reqStep)
        f("_isMixed", self._isMixed());
    }
};

// Each pull is one entry in _chars or _existPieceItems. The other lists of Item and ItemMoney contain new totals; each
// includes the changes of the lists before it.
struct GachaCharacterAck : AckParam {
    // Special values of _level, for entries of _chars that aren't new characters.
    static constexpr int ownedLevel = -1;   // the player already has the character and gets the rewards of its row
    static constexpr int piecesLevel = -2;  // _designId and _count refer to sketches

    GachaRecord _gachaRecord;
    std::vector<Shared<Character>> _chars;
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<Shared<Item>> _existPieceItems;  // drawn items, with a _gachaEffectGrade
    std::vector<Shared<Item>> _existRewardItems;
    std::vector<Shared<ItemMoney>> _existRewardItemMoneys;
    std::vector<ItemReward> _eventRewardItemList;  // sent to the mailbox
    std::optional<GachaAdditionalReward> _additionalReward;
    std::vector<Shared<Item>> _additionalRewardItemList;
    std::vector<Shared<ItemMoney>> _additionalRewardItemMoneyList;
    std::vector<ItemReward> _additionalRewardItem;  // extra rewards for the number of pulls

    MORE_FIELDS(AckParam, _gachaRecord, _chars, _items, _itemMoneys, _existPieceItems, _existRewardItems,
                _existRewardItemMoneys, _eventRewardItemList, _additionalReward, _additionalRewardItemList,
                _additionalRewardItemMoneyList, _additionalRewardItem)
};
