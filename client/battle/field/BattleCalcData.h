#pragma once

#include <map>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"

// Counts what happens in one fight, by type and key, for the report and the missions.
class BattleCalcData : public Component {
public:
    // The key depends on the type: it's the summoned character's attribute, nation, fame, price or, for SummonTarget,
    // id. TowerSkillCount, SummonCount and KillCount always use key 0.
    enum class Type {
        TowerSkillCount,
        SummonCount,
        SummonAttributeCount,
        SummonNationCount,
        SummonFameCount,
        SummonPriceCount,
        KillCount,
        SummonTarget
    };

    void AddValue(Type type, int key) { ++_data[type][key]; }
    OrderedMap<int, int> GetValue(Type type) const;
    int GetValue(Type type, int key) const;
    int GetValueCompare(Type type, int compare) const;  // sum over all keys that are at least `compare`

private:
    std::map<Type, OrderedMap<int, int>> _data;
};
