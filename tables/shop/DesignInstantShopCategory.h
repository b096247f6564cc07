#pragma once

#include "tables/reading/TableBase.h"

// Products that are offered for a short time after a trigger, such as reaching a level.
struct DesignInstantShopCategoryData {
    enum class eCondition { None, LevelUp, StageFirstClear, EnterWorld, Size };

    int _id = 0;
    eCondition _condition{};
    int _conditionValue1 = 0, _conditionValue2 = 0;
    int _remainTimeMinutes = 0;
    std::vector<int> _productList;

    std::vector<int> _conditionValue;  // the two values above, if they are set

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _condition, _conditionValue1, _conditionValue2);
        f("remainTime", self._remainTimeMinutes);
        f("product", self._productList);
    }

    // Returns whether the player has reached the level, stage or world that the offer requires.
    bool CheckCondition() const;
    // Returns whether entering a world can trigger the offer. Always true for offers with other conditions.
    bool CheckWorld(int enteredWorldId) const;
};

class DesignInstantShopCategory : public Table<DesignInstantShopCategoryData> {
public:
    using eCondition = Data::eCondition;

    // Returns the offers triggered by this condition with these values.
    std::vector<Row<Data>> CreateShop(eCondition condition, const std::vector<int>& values) const;
    std::vector<Row<Data>> GetList(eCondition condition) const;  // for None: all offers, grouped by condition

protected:
    bool CheckRow(Data& row) override;
};
