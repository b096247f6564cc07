#include "engine/drawing/PixelRow.h"

#include <cstring>

// The warning is about passing wide vectors between functions. Here that happens only between inlined functions.
#pragma GCC diagnostic ignored "-Wpsabi"

#if defined(__x86_64__)
#define USE_AVX2_IF_AVAILABLE [[gnu::target_clones("avx2", "default")]]
#else
#define USE_AVX2_IF_AVAILABLE
#endif
#define INLINED [[gnu::always_inline]] inline

namespace {

// Eight pixels are painted at once.
constexpr int laneCount = 8;
using Pixels = uint32_t __attribute__((vector_size(32)));
using Ints = int32_t __attribute__((vector_size(32)));
using Floats = float __attribute__((vector_size(32)));
using Halves = uint16_t __attribute__((vector_size(32)));
using Pairs = uint64_t __attribute__((vector_size(32)));

constexpr Ints lanes{0, 1, 2, 3, 4, 5, 6, 7};

// The channels of eight pixels, with room to multiply each by a weight of up to 256.
struct Parts {
    Halves blueRed, greenAlpha;
};

INLINED Parts Split(const Pixels& pixels) {
    return {Halves(pixels) & 255, Halves(pixels) >> 8};
}
INLINED Pixels Join(const Parts& parts) {
    return Pixels((parts.blueRed & 255) | parts.greenAlpha << 8);
}
INLINED Halves Both(const Ints& low, const Ints& high) {
    return Halves(low | high << 16);
}
INLINED Parts Times(const Parts& parts, const Parts& weights) {
    return {(parts.blueRed * weights.blueRed + 128) >> 8, (parts.greenAlpha * weights.greenAlpha + 128) >> 8};
}
INLINED Parts Mixed(const Parts& a, const Parts& b, const Halves& weight) {
    const Halves rest = 256 - weight;
    return {(a.blueRed * rest + b.blueRed * weight + 128) >> 8,
            (a.greenAlpha * rest + b.greenAlpha * weight + 128) >> 8};
}

INLINED Pixels Blended(const Pixels& under, const Parts& over) {
    const Ints alpha = Ints(Pixels(over.greenAlpha) >> 16), rest = 256 - alpha - (alpha >> 7);
    const Parts kept = Times(Split(under), {Both(rest, rest), Both(rest, rest)});
    return Join({over.blueRed + kept.blueRed, over.greenAlpha + kept.greenAlpha});
}

// Returns weights from 0 to 256 for a value from 0 to 1 that starts at `first` and changes by `step` per pixel.
INLINED Ints Weights(float first, float step, const Ints& index) {
    const Floats part = first + step * __builtin_convertvector(index, Floats);
    return __builtin_convertvector(part * 256.0f + 0.5f, Ints) & 511;
}
INLINED Parts Tint(const PixelRow& row, const Ints& index) {
    const Color &first = row.color, &step = row.colorStep;
    return {Both(Weights(first.b, step.b, index), Weights(first.r, step.r, index)),
            Both(Weights(first.g, step.g, index), Weights(first.a, step.a, index))};
}

INLINED uint64_t PairAt(const uint32_t* pixels) {
    uint64_t pair;
    std::memcpy(&pair, pixels, sizeof pair);
    return pair;
}

// Mixes each pixel of the texture at the indices `at` with its right neighbour.
INLINED Parts MixedRightwards(const uint32_t* texture, const Ints& at, const Halves& weight) {
    const Pixels a = Pixels(
        Pairs{PairAt(texture + at[0]), PairAt(texture + at[1]), PairAt(texture + at[4]), PairAt(texture + at[5])});
    const Pixels b = Pixels(
        Pairs{PairAt(texture + at[2]), PairAt(texture + at[3]), PairAt(texture + at[6]), PairAt(texture + at[7])});
    return Mixed(Split(__builtin_shufflevector(a, b, 0, 2, 8, 10, 4, 6, 12, 14)),
                 Split(__builtin_shufflevector(a, b, 1, 3, 9, 11, 5, 7, 13, 15)), weight);
}

INLINED Parts Sample(const PixelRow& row, const Ints& index) {
    const Ints x = row.at.x + row.step.x * index, y = row.at.y + row.step.y * index;
    const Ints at = (y >> 16) * row.stride + (x >> 16), right = x >> 8 & 255, down = y >> 8 & 255;
    return Mixed(MixedRightwards(row.texture, at, Both(right, right)),
                 MixedRightwards(row.texture + row.stride, at, Both(right, right)), Both(down, down));
}

INLINED Pixels Load(const uint32_t* from, int count) {
    Pixels pixels{};
    std::memcpy(&pixels, from, count * sizeof(uint32_t));
    return pixels;
}

// Paints `count` pixels, starting at `first`. `index` holds the pixel of the row that each lane stands for.
INLINED void PaintLanes(const PixelRow& row, int first, int count, const Ints& index, const Parts* evenTint) {
    const Parts source = !row.texture ? Split(~Pixels{})
                         : row.stride ? Sample(row, index)
                                      : Split(Load(row.texture + first, count));
    const Pixels painted =
        Blended(Load(row.pixels + first, count), Times(source, evenTint ? *evenTint : Tint(row, index)));
    std::memcpy(row.pixels + first, &painted, count * sizeof(uint32_t));
}

}  // namespace

USE_AVX2_IF_AVAILABLE void Paint(const PixelRow& given) {
    const PixelRow row = given;  // a copy, so that the compiler knows that writing pixels doesn't change it
    const Parts tint = Tint(row, Ints{});
    const Parts* evenTint = row.colorStep == Color{0, 0, 0, 0} ? &tint : nullptr;
    int first = 0;
    for (; first + laneCount <= row.count; first += laneCount)
        PaintLanes(row, first, laneCount, first + lanes, evenTint);
    if (first == row.count) return;

    // The lanes past the end repeat the last pixel, so that they don't read outside the texture.
    const Ints index = first + lanes, last = Ints{} + (row.count - 1);
    PaintLanes(row, first, row.count - first, index < last ? index : last, evenTint);
}
