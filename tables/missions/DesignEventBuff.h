#pragma once

#include <array>

#include "tables/reading/TableBase.h"

// A buff that applies at certain times, such as cheaper summons or bigger rewards. The server sends it to the game as
// an EventBuff.
struct DesignEventBuffData {
    struct Condition {
        int type = 0;        // 0 for none
        std::string values;  // accepted values
    };

    int64_t _idx = 0;
    int64_t _groupId = 0;
    int _orderNumber = 0;
    std::string _strNameList;
    int _type = 0;
    std::string _strValueList;
    std::array<Condition, 15> _conditions;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_idx, _groupId, _orderNumber, _strNameList, _type, _strValueList);
        constexpr const char* columns[][2] = {
            {"conditionType1", "strConditionValueList1"},   {"conditionType2", "strConditionValueList2"},
            {"conditionType3", "strConditionValueList3"},   {"conditionType4", "strConditionValueList4"},
            {"conditionType5", "strConditionValueList5"},   {"conditionType6", "strConditionValueList6"},
            {"conditionType7", "strConditionValueList7"},   {"conditionType8", "strConditionValueList8"},
            {"conditionType9", "strConditionValueList9"},   {"conditionType10", "strConditionValueList10"},
            {"conditionType11", "strConditionValueList11"}, {"conditionType12", "strConditionValueList12"},
            {"conditionType13", "strConditionValueList13"}, {"conditionType14", "strConditionValueList14"},
            {"conditionType15", "strConditionValueList15"}};
        for (size_t i = 0; i < self._conditions.size(); ++i) {
            f(columns[i][0], self._conditions[i].type);
            f(columns[i][1], self._conditions[i].values);
        }
    }
};

class DesignEventBuff : public Table<DesignEventBuffData, &DesignEventBuffData::_idx> {
public:
    std::vector<Row<Data>> GetDataList(int64_t groupId) const {
        return Select([&](const Data& row) { return row._groupId == groupId; });
    }
};

// When the buffs of a group apply.
struct DesignEventBuffGroupData {
    int64_t _groupId = 0;
    bool _isActive = false;
    bool _isInvisible = false;
    int _orderNumber = 0;
    DateTime _startTime = DateTime::MinValue, _endTime = DateTime::MaxValue;
    std::string _strNameList;
    int _dayOfWeek = 0;             // 0 is Sunday; above 6 means every day
    std::vector<int> _characterId;  // heroes to which the buffs are limited, if any
    int _fromStage = 0;             // the group is only for players who have cleared this stage; 0 for all players

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_groupId, _orderNumber, _startTime, _endTime, _strNameList, _dayOfWeek, _characterId, _fromStage);
        f.Flag1("isActive", self._isActive);
        f.Flag1("isInvisible", self._isInvisible);
    }
};
class DesignEventBuffGroup : public Table<DesignEventBuffGroupData, &DesignEventBuffGroupData::_groupId> {
protected:
    bool CheckRow(Data& row) override {
        row._dayOfWeek &= 0xff;  // only the lowest byte counts
        return true;
    }
};
