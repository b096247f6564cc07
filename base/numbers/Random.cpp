#include "base/numbers/Random.h"

#include <mutex>
#include <random>

namespace {

std::mutex seedLock;

// Generates the seeds of all threads' generators; guarded by seedLock.
Random& SeedSource() {
    static Random source = [] {
        std::random_device device;
        return Random(uint64_t{device()} << 32 | device());
    }();
    return source;
}

uint64_t NextSeed() {
    std::lock_guard lock(seedLock);
    return SeedSource().Bits();
}

// Picks an index in proportion to the weights: draws a number below their sum and finds the entry whose range contains
// it.
int PickIndex(size_t count, auto weightOf) {
    if (count == 0) return -1;
    int64_t total = 0;
    for (size_t i = 0; i < count; ++i) total += weightOf(i);
    int64_t draw = Util::GetRandom().NextWide(total);
    for (size_t i = 0; i < count; ++i) {
        draw -= weightOf(i);
        if (draw < 0) return static_cast<int>(i);
    }
    return -2;
}

}  // namespace

// Mixes the seed's bits so that similar seeds give unrelated numbers. The state must not be 0.
Random::Random(uint64_t seed) : _state((seed ^ seed >> 30) * 0xBF58476D1CE4E5B9 + 0x9E3779B97F4A7C15) {
    if (_state == 0) _state = 1;
}

int Random::Next(int minValue, int maxValue) {
    return static_cast<int>(minValue + NextWide(int64_t(maxValue) - minValue));
}

int64_t Random::NextWide(int64_t maxValue) {
    if (maxValue < 0) throw std::out_of_range("the range of a random number ends before it begins");
    return static_cast<int64_t>(static_cast<unsigned __int128>(Bits()) * static_cast<uint64_t>(maxValue) >> 64);
}

double Random::NextDouble() {
    return static_cast<double>(Bits() >> 11) * 0x1p-53;
}

uint64_t Random::Bits() {
    _state ^= _state >> 12;
    _state ^= _state << 25;
    _state ^= _state >> 27;
    return _state * 0x2545F4914F6CDD1D;
}

Random& Util::GetRandom() {
    thread_local Random local(NextSeed());
    return local;
}

void Util::SetRandomSeed(uint64_t seed) {
    {
        std::lock_guard lock(seedLock);
        SeedSource() = Random(seed);
    }
    GetRandom() = Random(NextSeed());
}

int Util::RandomSeed(std::span<const int> seeds) {
    return PickIndex(seeds.size(), [&](size_t i) { return seeds[i]; });
}

int Util::RandomSeed(std::span<const std::pair<int, int>> seeds) {
    int index = PickIndex(seeds.size(), [&](size_t i) { return seeds[i].second; });
    return index < 0 ? index : seeds[index].first;
}

int Util::getRandomSeedValue(std::span<const int> dataList) {
    return std::max(RandomSeed(dataList), 0);
}
