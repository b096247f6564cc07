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

// A box that is for sale, with one of several things in it.
struct EventRandomBoxData : EventListData {
    enum class LIMITED_TYPE { Account, Dailiy, Weekly, Monthly, Unlimited = 99 };  // one is sold in each such time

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
    std::vector<needItemType> _needItemTypeList;  // the player chooses one of them
    std::vector<gachaItem> _itemTypeList;

    MORE_FIELDS(EventListData, _eventGroupId, _limitedType, _mailId, _boxFolder, _boxAtlas, _boxImage,
                _needItemTypeList, _itemTypeList)

    SpriteData Picture() const { return {_boxFolder, _boxAtlas, _boxImage}; }
    // From when on the player can buy it: MinValue when nothing keeps him, MaxValue when he never can again.
    DateTime OnSaleFrom(const EventRandomBoxUserData& userData) const;
    bool IsSoldOut(const EventRandomBoxUserData& userData, DateTime now) const { return now < OnSaleFrom(userData); }
};
