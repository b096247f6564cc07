#pragma once

#include "base/Fields.h"
#include "tables/reading/TableBase.h"
#include "tables/shop/DesignShop.h"

// An offer of the box office. The game gets it from the server, with its pools, as a GachaGroup.
struct DesignGachaGroupData {
    enum eGachaType : uint8_t { eNormal, eEvent, eSale };
    struct Banner : SpriteData {
        FIELDS(_folder, _atlas, _image)
    };
    struct Background : TextureData {
        FIELDS(_folder, _texture)
    };

    int _idx = 0;
    bool _isActive = false;  // the server lists it
    DateTime _startTime, _endTime;
    int _order = 0;
    int _saleType = 0, _price = 0;    // the currency, and how much of it one pull costs
    int _itemId = 0, _itemCount = 0;  // the ticket that may pay instead
    int _freeSaleCoolTime = 0;        // seconds between free pulls; 0 without them
    int _gachaBonusGroupId = 0;
    int _gachaGroupId = 0;        // its pool
    bool _isSingleGacha = false;  // or else ten at a time only
    int _lastGachaGroupId = 0;    // the pool of the tenth pull
    eGachaType _gachaType = eNormal;
    int _salePercent = 0;
    int _eventRewardItemId = 0, _eventRewardItemCount = 0, _eventRewardMailId = 0;  // by mail, for each pull

    // Thresholds within a cycle of bonus points, and in how many cycles each gives its reward (0: in all).
    std::vector<int> _bonusRewardPoint, _bonusRewardCount;
    int _bonusResetCount = 0;  // cycles until it all starts over

    int _stepGroup = 0, _step = 0;   // its chain, and its place there from 1 on
    int64_t _stepCompleteValue = 0;  // pulls until the next step takes its place
    DesignShopData::LimitedType _limitedType = DesignShopData::LimitedType::None;
    int64_t _limitCount = 0;  // pulls; 0 without a limit
    int _buyLimitedType = 0, _bannerGroupId = 0;
    int _changeId = 0;                                 // raised with each change, so that no pull pays a price unseen
    std::vector<std::string> _name, _longDescription;  // the first entry is a text id
    std::vector<std::string> _buttonUrl, _bannerUrl;
    int additionalRewardGroupId = 0;
    int pickupCharacter = 0;
    Banner banner;
    Background background;

    // Text ids; 0 for an entry that is no number.
    int NameId() const;
    int DescriptionId() const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_idx, _isActive, _startTime, _endTime, _saleType, _price, _itemId, _itemCount, _freeSaleCoolTime,
                    _gachaType, _salePercent, _eventRewardItemId, _eventRewardItemCount, _eventRewardMailId, _name,
                    _longDescription, _gachaGroupId, _isSingleGacha, _lastGachaGroupId, _bonusRewardPoint,
                    _bonusRewardCount, _bonusResetCount, _buttonUrl, _bannerUrl, _stepGroup, _step, _stepCompleteValue,
                    _limitedType, _limitCount, _bannerGroupId, _gachaBonusGroupId, _changeId, _buyLimitedType);
        f("orderNumber", self._order);
        f("additionalRewardGroupId", self.additionalRewardGroupId);
        f("pickupCharacter", self.pickupCharacter);
        f.Sprite("bannerFolder", "bannerAtlas", "bannerImage", self.banner);
        f.Texture("bgFolder", "bgImage", self.background);
    }
};

class DesignGachaGroup : public Table<DesignGachaGroupData, &DesignGachaGroupData::_idx> {
protected:
    bool CheckRow(Data& row) override;
};
