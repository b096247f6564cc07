#include "client/battle/field/BattleCalcData.h"

OrderedMap<int, int> BattleCalcData::GetValue(Type type) const {
    auto found = _data.find(type);
    return found == _data.end() ? OrderedMap<int, int>{} : found->second;
}

int BattleCalcData::GetValue(Type type, int key) const {
    return GetValue(type)[key];
}

int BattleCalcData::GetValueCompare(Type type, int compare) const {
    int sum = 0;
    for (auto& [key, count] : GetValue(type))
        if (key >= compare) sum += count;
    return sum;
}
