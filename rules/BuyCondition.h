#pragma once

#include <optional>

#include "base/time/DateTime.h"

struct DesignShopData;

// Checks whether the player may buy a product in a certain quantity. The price is checked elsewhere.
class BuyCondition {
public:
    static constexpr int adsMinutes = 3;  // waiting time between two advertisements for the same product

    enum class Obstacle { None, NoCount, OtherStep, Limit, TeamLevel };
    static Obstacle Check(const DesignShopData& product, int count);

    // The team levels to which a product is sold, inclusive.
    struct Levels {
        int lowest, highest;
    };
    static bool HasLevels(const DesignShopData& product);
    static Levels GetLevels(const DesignShopData& product);

    // Returns when the product's limited sale ends, or nullopt if there is none at the moment. If the product is only
    // for new accounts, returns that end even if it has passed.
    static std::optional<DateTime> EndOfSale(const DesignShopData& product);

    static int MaxPerPurchase(const DesignShopData& product);
};
