#pragma once

#include <cstdint>
#include <span>
#include <utility>
#include <vector>

#include "base/numbers/Decimal.h"

// A fast generator of uniform random numbers (xorshift). Ranges exclude their upper end; a range that ends before it
// begins throws std::out_of_range.
class Random {
public:
    explicit Random(uint64_t seed);

    int Next() { return Next(0, INT32_MAX); }
    int Next(int maxValue) { return Next(0, maxValue); }
    int Next(int minValue, int maxValue);
    int64_t NextWide(int64_t maxValue);
    double NextDouble();  // from 0 to 1, excluding 1
    uint64_t Bits();

private:
    uint64_t _state;
};

namespace Util {

// Returns the calling thread's own generator. Each run produces different numbers unless the seed is set.
Random& GetRandom();
inline Random& Local() {
    return GetRandom();
}
void SetRandomSeed(uint64_t seed);

inline int Next() {
    return GetRandom().Next();
}
inline int Next(int maxValue) {
    return GetRandom().Next(maxValue);
}
inline int Next(int minValue, int maxValue) {
    return GetRandom().Next(minValue, maxValue);
}
inline int Next(Random& randomFunc, int maxValue) {
    return randomFunc.Next(maxValue);
}
inline Decimal NextDecimal() {
    return Decimal(GetRandom().NextDouble());
}
inline int RandomSeed() {
    return Next(1, 10'001);
}

// Weighted picks: return the index (or key) of a random entry, chosen in proportion to its weight. Return -1 without
// entries and -2 if all weights are 0.
int RandomSeed(std::span<const int> seeds);
int RandomSeed(std::span<const std::pair<int, int>> seeds);
// Also picks an index, but returns 0 instead of -1 or -2, so an empty list gives an invalid index.
int getRandomSeedValue(std::span<const int> dataList);

}  // namespace Util

struct ShuffleData {
    template <class List>
    static void Shuffle(List& list) {
        for (int count = static_cast<int>(list.size()); count > 1; --count)
            std::swap(list[Util::Next(count)], list[count - 1]);
    }
};
