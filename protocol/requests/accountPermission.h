#pragma once

#include "base/EnumNames.h"

// What an account may do.
struct accountPermission {
    NESTED_ENUM(eType, ACCOUNT_USER, ACCOUNT_TESTER, ACCOUNT_GM, ACCOUNT_MASTER);
    using enum eType;
};
