#pragma once

#include "base/Fields.h"
#include "tables/reading/TableBase.h"
#include "tables/shop/DesignShop.h"

// An offer of the box office. The server sends it to the game as a GachaGroup, together with its pools.
struct DesignGachaGroupData {
    enum eGachaType : uint8_t { eNormal, eEvent, eSale };
    struct Banner : SpriteData {
        FIELDS(_folder, _atlas, _image)
    };
    struct Background : TextureData {
        FIELDS(_folder, _texture)
    };

    int _idx = 0;
    bool _isActive = false;  // whether the server offers it
    DateTime _startTime, _endTime;
    int _order = 0;
    int _saleType = 0, _price = 0;    // the currency, and the price of one pull
    int _itemId = 0, _itemCount = 0;  // the ticket that can be used instead
    int _freeSaleCoolTime = 0;        // seconds between free pulls; 0 for none
    int _gachaBonusGroupId = 0;
    int _gachaGroupId = 0;        // id of the pool
    bool _isSingleGacha = false;  // false: only ten pulls at a time
    int _lastGachaGroupId = 0;    // id of the pool for the tenth pull
    eGachaType _gachaType = eNormal;
    int _salePercent = 0;
    int _eventRewardItemId = 0, _eventRewardItemCount = 0, _eventRewardMailId = 0;  // sent by mail for each pull

    // The bonus-point thresholds within a cycle, and the number of cycles in which each gives its reward (0 for all).
    std::vector<int> _bonusRewardPoint, _bonusRewardCount;
    int _bonusResetCount = 0;  // number of cycles after which the bonus starts over

    int _stepGroup = 0, _step = 0;   // the chain of offers, and the position in it, counted from 1
    int64_t _stepCompleteValue = 0;  // number of pulls after which the next step replaces this one
    DesignShopData::LimitedType _limitedType = DesignShopData::LimitedType::None;
    int64_t _limitCount = 0;  // maximum number of pulls; 0 for no limit
    int _buyLimitedType = 0, _bannerGroupId = 0;
    // Increased with every change, so that players never pay a price that they haven't seen.
    int _changeId = 0;
    std::vector<std::string> _name, _longDescription;  // the first entry is a text id
    std::vector<std::string> _buttonUrl, _bannerUrl;
    int additionalRewardGroupId = 0;
    int pickupCharacter = 0;
    Banner banner;
    Background background;

    // Return the text ids, or 0 if the first entry isn't a number.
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
