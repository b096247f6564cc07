#pragma once

#include "base/Fields.h"

// A skin that the player owns.
struct Skin {
    int designID = 0;
    int level = 0;  // 0 until the first level-up

    FIELDS(designID, level)
};
