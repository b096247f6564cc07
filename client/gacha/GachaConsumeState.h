#pragma once

#include <cstdint>
#include <vector>

#include "tables/reading/ItemReward.h"

struct GachaGroup;

// What would pay for the next ten pulls from an offer, by what the player has now: tickets first, then its currency.
class GachaConsumeState {
public:
    struct Material {
        int itemId = 0;         // 0 for none
        int64_t itemCount = 0;  // for one pull
        int64_t eachCount = 0;  // pulls that it pays for

        ItemReward Cost() const { return CostOf(eachCount); }
        ItemReward CostOf(int64_t pulls) const { return {itemId, itemCount * pulls}; }
        bool operator==(const Material&) const = default;
    };

    static GachaConsumeState UpdateState(const GachaGroup& gachaGroup);

    // The first one is always there, though it may pay for nothing.
    Material GetData(size_t index) const { return index < _materials.size() ? _materials[index] : Material(); }
    // The same, but the second one takes all that the first leaves of ten, whether the player has enough of it or not.
    Material GetConditionData(size_t index) const;
    int64_t BuyCount() const { return _buyCount; }

    bool IsMixed() const { return _isMixed; }  // the offer takes both
    bool IsMixedMaterialState() const;         // both would pay

private:
    void Add(const GachaGroup& gachaGroup, int itemId, int64_t price);

    std::vector<Material> _materials;
    int64_t _buyCount = 0;
    bool _isMixed = false;
};
