#pragma once

#include <cstdint>
#include <vector>

#include "tables/reading/ItemReward.h"

struct GachaGroup;

// Works out how the player could pay for the next ten pulls of an offer: with tickets first, then with its currency.
class GachaConsumeState {
public:
    struct Material {
        int itemId = 0;         // 0 for none
        int64_t itemCount = 0;  // price of one pull
        int64_t eachCount = 0;  // number of pulls that it pays for

        ItemReward Cost() const { return CostOf(eachCount); }
        ItemReward CostOf(int64_t pulls) const { return {itemId, itemCount * pulls}; }
        bool operator==(const Material&) const = default;
    };

    static GachaConsumeState UpdateState(const GachaGroup& gachaGroup);

    // Returns the first or the second means of payment. The first always exists, but may not pay for any pull.
    Material GetData(size_t index) const { return index < _materials.size() ? _materials[index] : Material(); }
    // Same, but index 1 covers all of the ten pulls that index 0 doesn't, even if the player can't pay for them.
    Material GetConditionData(size_t index) const;
    int64_t BuyCount() const { return _buyCount; }

    bool IsMixed() const { return _isMixed; }  // the offer accepts tickets and a currency
    bool IsMixedMaterialState() const;         // the player would pay with both

private:
    void Add(const GachaGroup& gachaGroup, int itemId, int64_t price);

    std::vector<Material> _materials;
    int64_t _buyCount = 0;
    bool _isMixed = false;
};
