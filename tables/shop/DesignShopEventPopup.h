#pragma once

#include "tables/PlayerCondition.h"
#include "tables/reading/TableBase.h"

// Products of an event, for some players, between two dates.
struct DesignShopEventPopupData : PlayerCondition {
    int _id = 0;
    int _order = 0;
    int _name = 0;
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    int _timeLimit = 0;
    int _forcedEnd = 0;
    int _type = 0;
    std::vector<int> _value;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        f("order", self._order);
        f("name", self._name);
        f("startDate", self._startDate);
        f("endDate", self._endDate);
        f("conditionType", self._conditionType);
        f("conditionValue", self._conditionValue);
        f("timeLimit", self._timeLimit);
        f("forcedEnd", self._forcedEnd);
        f("type", self._type);
        f("value", self._value);
    }

    // An end that is given counts instead of both dates.
    bool IsOpen(DateTime curTime, std::optional<DateTime> customEndDate = {}) const;
    // Only a stage or a level holds it back.
    bool CheckCondition() const {
        return _conditionType == ConditionType::EnterWorld || PlayerCondition::CheckCondition();
    }
    std::vector<int> GetShopIdList() const;  // those sold out last
};

class DesignShopEventPopup : public Table<DesignShopEventPopupData> {
public:
    // Open ones by their order: all, or those for the player; with types, of these conditions only.
    std::vector<Row<Data>> GetList(DateTime curTime) const;
    std::vector<Row<Data>> GetListForUser(DateTime curTime,
                                          const std::vector<PlayerCondition::ConditionType>& types = {}) const;

protected:
    void CalcRepeatedRow(Data& row) override { ThrowRepeated(row._id); }
};
