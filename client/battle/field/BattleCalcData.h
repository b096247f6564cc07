#pragma once

#include <map>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"

// What happened in one fight, counted by kind and key for the report and the missions.
class BattleCalcData : public Component {
public:
    // The key is the attribute, nation, fame, price or character that was summoned, and else 0.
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
    int GetValueCompare(Type type, int compare) const;  // of all keys from that one on

private:
    std::map<Type, OrderedMap<int, int>> _data;
};
