#pragma once

#include "tables/PlayerCondition.h"
#include "tables/reading/TableBase.h"

// Products of an event, offered to certain players between two dates.
struct DesignShopEventPopupData : PlayerCondition {
    int _id = 0;
    int _order = 0;
    int _name = 0;
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    int _timeLimit = 0;
    int _forcedEnd = 0;
    int _type = 0;
    std::vector<int> _value;

    COLUMNS(_id, _order, _name, _startDate, _endDate, _conditionType, _conditionValue, _timeLimit, _forcedEnd, _type,
            _value)

    // If `customEndDate` is given, it replaces both dates.
    bool IsOpen(DateTime curTime, std::optional<DateTime> customEndDate = {}) const;
    // Unlike in PlayerCondition, the EnterWorld condition always passes.
    bool CheckCondition() const {
        return _conditionType == ConditionType::EnterWorld || PlayerCondition::CheckCondition();
    }
    std::vector<int> GetShopIdList() const;  // sold-out ones last
};

class DesignShopEventPopup : public Table<DesignShopEventPopupData> {
public:
    // Return the open popups sorted by `_order`: all of them, or those for the player. With `types`, only popups with
    // one of these conditions are returned.
    std::vector<Row<Data>> GetList(DateTime curTime) const;
    std::vector<Row<Data>> GetListForUser(DateTime curTime,
                                          const std::vector<PlayerCondition::ConditionType>& types = {}) const;

protected:
    void CalcRepeatedRow(Data& row) override { ThrowRepeated(row._id); }
};
