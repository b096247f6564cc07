#pragma once

#include "tables/reading/TableBase.h"

// Products that are offered for a short time once something has happened.
struct DesignInstantShopCategoryData {
    enum class eCondition { None, LevelUp, StageFirstClear, EnterWorld, Size };

    int _id = 0;
    eCondition _condition{};
    int _conditionValue1 = 0, _conditionValue2 = 0;
    int _remainTimeMinutes = 0;
    std::vector<int> _productList;

    std::vector<int> _conditionValue;  // the two above, as far as they are set

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _condition, _conditionValue1, _conditionValue2);
        f("remainTime", self._remainTimeMinutes);
        f("product", self._productList);
    }

    bool CheckCondition() const;  // the player has reached the level, the stage or the world that the offer asks for
    // Whether entering that world may bring the offer. An offer that waits for no world passes, too.
    bool CheckWorld(int enteredWorldId) const;
};

class DesignInstantShopCategory : public Table<DesignInstantShopCategoryData> {
public:
    using eCondition = Data::eCondition;

    // What is offered when something happens with these values.
    std::vector<Row<Data>> CreateShop(eCondition condition, const std::vector<int>& values) const;
    std::vector<Row<Data>> GetList(eCondition condition) const;  // None stands for all, trigger by trigger

protected:
    bool CheckRow(Data& row) override;
};
