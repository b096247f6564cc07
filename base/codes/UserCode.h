#pragma once

#include <string>
#include <string_view>

#include "base/time/DateTime.h"

// The code of 8 symbols by which players and support name an account without showing its id. Its 36 symbols stand in
// the settings: codes are only understood where their order is the same.
class UserCode {
public:
    // Ids from 60,466,176 on have more digits than the code has room for and do not come back.
    static std::string GetUserCode(int userId, DateTime createTime);
    // 0 for a text of another length.
    static int GetUserIDFromUserCode(std::string_view userCode);

    // Numbers in a base of up to 36. What does not fit an int throws.
    static std::string EncodeDecimal(int dec, int decimalValue);
    static int DecodeDecimal(std::string_view code, int decimalValue);
    static int GetDecodeIndex(char value);  // throws for what is no symbol
};
