#include "tables/shop/DesignInstantShopCategory.h"

#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

bool DesignInstantShopCategoryData::CheckCondition() const {
    int value = _conditionValue.empty() ? 0 : _conditionValue[0];
    switch (_condition) {
        case eCondition::LevelUp: return value > 0 && PlayerFacts::Get().TeamLevel() >= value;
        case eCondition::StageFirstClear: return DesignStage::IsClear(value);
        case eCondition::EnterWorld: return DesignWorld::IsOpen(value);
        default: return true;
    }
}

bool DesignInstantShopCategoryData::CheckWorld(int enteredWorldId) const {
    if (_condition != eCondition::EnterWorld) return true;
    return !_conditionValue.empty() && _conditionValue[0] == enteredWorldId && DesignWorld::IsOpen(enteredWorldId);
}

std::vector<Row<DesignInstantShopCategoryData>> DesignInstantShopCategory::CreateShop(
    eCondition condition, const std::vector<int>& values) const {
    return Select([&](const Data& row) {
        auto& wanted = row._conditionValue;
        return row._condition == condition && wanted.size() <= values.size() &&
               std::equal(wanted.begin(), wanted.end(), values.begin());
    });
}

std::vector<Row<DesignInstantShopCategoryData>> DesignInstantShopCategory::GetList(eCondition condition) const {
    if (condition != eCondition::None) return Select([&](const Data& row) { return row._condition == condition; });
    OrderedMap<eCondition, std::vector<Row<Data>>> byTrigger;
    for (auto& row : _dicData) byTrigger[row->_condition].push_back(row);
    std::vector<Row<Data>> all;
    for (auto& [trigger, rows] : byTrigger) all.insert(all.end(), rows.begin(), rows.end());
    return all;
}

bool DesignInstantShopCategory::CheckRow(Data& row) {
    for (int value : {row._conditionValue1, row._conditionValue2})
        if (value > 0) row._conditionValue.push_back(value);
    return true;
}

MAKE_TABLE(DesignInstantShopCategory)
