#pragma once

#include <vector>

#include "protocol/events/EventHead.h"
#include "tables/reading/DesignReferences.h"

struct EventRandomBoxUserData : EventUserData {
    struct Reward {
        int _boxId = 0;
        DateTime _buyTime;

        FIELDS(_boxId, _buyTime)
    };

    std::vector<Reward> _list;  // the last purchase of each box

    MORE_FIELDS(EventUserData, _list)
};

// A box for sale that contains one of several items.
struct EventRandomBoxData : EventListData {
    // The purchase limit: one box per period.
    enum class LIMITED_TYPE { Account, Dailiy, Weekly, Monthly, Unlimited = 99 };

    struct needItemType {
        int _itemId = 0;
        int _itemCount = 0;

        FIELDS(_itemId, _itemCount)
    };
    struct gachaItem {
        int _itemId = 0;
        int _itemCount = 0;
        int _seed = 0;

        FIELDS(_itemId, _itemCount, _seed)
    };

    int _eventGroupId = 0;
    LIMITED_TYPE _limitedType{};
    int _mailId = 0;
    std::string _boxFolder, _boxAtlas, _boxImage;
    std::vector<needItemType> _needItemTypeList;  // the prices, of which the player chooses one
    std::vector<gachaItem> _itemTypeList;

    MORE_FIELDS(EventListData, _eventGroupId, _limitedType, _mailId, _boxFolder, _boxAtlas, _boxImage,
                _needItemTypeList, _itemTypeList)

    SpriteData Picture() const { return {_boxFolder, _boxAtlas, _boxImage}; }
    // Returns the time from which the player can buy the box: MinValue if nothing prevents it, MaxValue if it can't be
    // bought again.
    DateTime OnSaleFrom(const EventRandomBoxUserData& userData) const;
    bool IsSoldOut(const EventRandomBoxUserData& userData, DateTime now) const { return now < OnSaleFrom(userData); }
};
