#include "base/spare/Bits.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace {

int Flag(int pos, int highest) {
    if (pos < 0 || pos > highest) throw std::out_of_range(fmt::format("no flag at position {}", pos));
    return pos == 0 ? 0 : 1 << (pos - 1);
}

}  // namespace

bool Util::isBit(uint8_t value, int pos) {
    return value & Flag(pos, 8);
}

bool Util::isBit(int value, int pos) {
    return value & Flag(pos, 16);
}

uint8_t Util::setBit(uint8_t value, int pos) {
    return static_cast<uint8_t>(value | Flag(pos, 8));
}

int Util::setBit(int value, int pos) {
    return value | Flag(pos, 16);
}

uint8_t Util::resetBit(uint8_t value, int pos) {
    return static_cast<uint8_t>(value & ~Flag(pos, 8));
}

int Util::resetBit(int value, int pos) {
    return value & ~Flag(pos, 16);
}

int Util::GetBitToInt(int nIndex) {
    return static_cast<int>(1u << (nIndex & 31));
}

int Util::GetIntToBit(int nBits, int nIndex) {
    return static_cast<int>(static_cast<unsigned>(nBits) >> (nIndex & 31) & 1);
}

std::string Util::ToBinString(int value, int strLength) {
    return fmt::format("{:0{}b}", static_cast<unsigned>(value), strLength);
}

std::string Util::ToBinString(int value, int strLength, char zeroChar, int sepGap, std::string_view sepStr) {
    auto text = ToBinString(value, strLength);
    std::ranges::replace(text, '0', zeroChar);
    if (sepGap <= 0) return text;
    for (int end = (strLength - 1) / sepGap * sepGap; end > 0; end -= sepGap) text.insert(end, sepStr);
    return text;
}
