#pragma once

#include "tables/reading/DesignReferences.h"
#include "tables/reading/TableBase.h"

// A page among the events. The columns are those of the record EventHead, and for a banner those of EventBannerData.
// A player has the page from the victory in a stage on, so that pages come one after the other.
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

// What an event gives. The event's kind decides which of the conditions counts. Days stand in their order, from 1.
struct DesignEventRewardData {
    int _idx = 0;
    int _eventIdx = 0;
    int _day = 0;
    int _level = 0;
    int _minutes = 0;
    int _startHour = 0, _endHour = 0;  // of each day; the last is not part of it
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

// A box that an event sells, for any one of its prices.
struct DesignEventBoxData {
    int _id = 0;
    int _eventIdx = 0;
    int _limitedType = 0;  // one for ever 0, a day 1, a week 2, a month 3; 99 without a limit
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
