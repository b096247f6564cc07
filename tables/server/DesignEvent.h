#pragma once

#include "tables/reading/DesignReferences.h"
#include "tables/reading/TableBase.h"

// An event page. Its columns match the fields of the record EventHead or, for a banner, EventBannerData. Players see
// the page once they have cleared a certain stage, so that the pages appear one by one.
struct DesignEventData {
    int _eventIdx = 0;
    DateTime _eventStartTime = DateTime::MinValue, _eventEndTime = DateTime::MaxValue;
    int _eventType = 0;
    int _buttonType = 0;
    std::string _prefabName;
    int _orderNumber = 0;
    int _tabName = 0;
    int _name = 0;
    std::string _imgUrl;
    std::string _linkType, _linkValue;  // without a type, the banner has no button
    int _buttonName = 0;
    int _openClearStage = 0;
    int _fromStage = 0;

    COLUMNS(_eventIdx, _eventStartTime, _eventEndTime, _eventType, _buttonType, _prefabName, _orderNumber, _tabName,
            _name, _imgUrl, _linkType, _linkValue, _buttonName, _openClearStage, _fromStage)
};
class DesignEvent : public Table<DesignEventData, &DesignEventData::_eventIdx> {};

// A reward of an event. The type of the event decides which of the conditions applies. Days are counted from 1 and must
// be listed in order.
struct DesignEventRewardData {
    int _idx = 0;
    int _eventIdx = 0;
    int _day = 0;
    int _level = 0;
    int _minutes = 0;
    int _startHour = 0, _endHour = 0;  // hours of every day; the end is exclusive
    int _boxId = 0;
    int _seed = 0;
    int _rewardItemType = 0;
    int _rewardItemValue = 0;

    COLUMNS(_idx, _eventIdx, _day, _level, _minutes, _startHour, _endHour, _boxId, _seed, _rewardItemType,
            _rewardItemValue)
};
class DesignEventReward : public Table<DesignEventRewardData, &DesignEventRewardData::_idx> {
public:
    std::vector<Row<Data>> GetDataList(int eventIdx) const {
        return Select([=](const Data& row) { return row._eventIdx == eventIdx; });
    }
};

// A box that an event sells. The player pays any one of its prices.
struct DesignEventBoxData {
    int _id = 0;
    int _eventIdx = 0;
    int _limitedType = 0;  // purchase limit: 0 one in total, 1 one a day, 2 one a week, 3 one a month, 99 no limit
    SpriteData _sprite;
    OrderedMap<int, int64_t> _prices;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _eventIdx, _limitedType);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f.Items("needItemType", "needItemValue", self._prices);
    }
};
class DesignEventBox : public Table<DesignEventBoxData> {
public:
    std::vector<Row<Data>> GetDataList(int eventIdx) const {
        return Select([=](const Data& row) { return row._eventIdx == eventIdx; });
    }
};
