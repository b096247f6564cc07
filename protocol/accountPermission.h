#pragma once

// What an account may do.
struct accountPermission {
    enum eType : int { ACCOUNT_USER, ACCOUNT_TESTER, ACCOUNT_GM, ACCOUNT_MASTER };
};
