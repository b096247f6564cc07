#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Flags are numbered from 1, the lowest bit; position 0 means no flag. Bytes have positions up to 8, ints up to 16;
// other positions throw std::out_of_range.
namespace Util {

bool isBit(uint8_t value, int pos);
bool isBit(int value, int pos);
uint8_t setBit(uint8_t value, int pos);
int setBit(int value, int pos);
uint8_t resetBit(uint8_t value, int pos);
int resetBit(int value, int pos);

// GetBitToInt and GetIntToBit number all 32 bits from 0; an index above 31 wraps around.
int GetBitToInt(int nIndex);
int GetIntToBit(int nBits, int nIndex);

// Formats a value in binary, padded on the left to `strLength`. The second overload uses `zeroChar` for zeros and
// inserts `sepStr` after every `sepGap` characters from the left.
std::string ToBinString(int value, int strLength);
std::string ToBinString(int value, int strLength, char zeroChar, int sepGap, std::string_view sepStr);

}  // namespace Util
