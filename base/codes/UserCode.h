#pragma once

#include <string>
#include <string_view>

#include "base/time/DateTime.h"

// The 8-symbol code by which players and support refer to an account without revealing its id. Its 36 symbols are in
// the settings; a code can only be decoded with the same symbols in the same order.
class UserCode {
public:
    // Ids from 60,466,176 on have more digits than fit into the code, so they can't be decoded again.
    static std::string GetUserCode(int userId, DateTime createTime);
    // Returns 0 if the text doesn't have the length of a code.
    static int GetUserIDFromUserCode(std::string_view userCode);

    // Convert numbers to and from a base (`decimalValue`) of up to 36. EncodeDecimal throws for negative numbers, and
    // DecodeDecimal if the number doesn't fit an int.
    static std::string EncodeDecimal(int dec, int decimalValue);
    static int DecodeDecimal(std::string_view code, int decimalValue);
    static int GetDecodeIndex(char value);  // throws if the character isn't a symbol
};
