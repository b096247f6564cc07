#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Flags counted from 1, the lowest bit; position 0 stands for no flag at all. Bytes have positions up to 8, ints up to
// 16; others throw std::out_of_range.
namespace Util {

bool isBit(uint8_t value, int pos);
bool isBit(int value, int pos);
uint8_t setBit(uint8_t value, int pos);
int setBit(int value, int pos);
uint8_t resetBit(uint8_t value, int pos);
int resetBit(int value, int pos);

// These count all 32 bits from 0, and go around.
int GetBitToInt(int nIndex);
int GetIntToBit(int nBits, int nIndex);

// In base 2, filled up on the left to the length; the second form writes its own zeros, and a separator after every
// sepGap characters from the left.
std::string ToBinString(int value, int strLength);
std::string ToBinString(int value, int strLength, char zeroChar, int sepGap, std::string_view sepStr);

}  // namespace Util
