#pragma once

#include <optional>

#include "base/time/DateTime.h"

struct DesignShopData;

// Whether the player may buy so many of a product, its price aside.
class BuyCondition {
public:
    static constexpr int adsMinutes = 3;  // between two advertisements for one product

    enum class Obstacle { None, NoCount, OtherStep, Limit, TeamLevel };
    static Obstacle Check(const DesignShopData& product, int count);

    // The team levels that it is sold to, both included.
    struct Levels {
        int lowest, highest;
    };
    static bool HasLevels(const DesignShopData& product);
    static Levels GetLevels(const DesignShopData& product);

    // None while its own sale has no end, or does not run.
    static std::optional<DateTime> EndOfSale(const DesignShopData& product);

    static int MostAtOnce(const DesignShopData& product);
};
