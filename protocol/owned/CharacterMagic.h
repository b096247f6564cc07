#pragma once

#include <cstdint>

#include "base/Fields.h"

// A place on a character's magic board, and the magic on it.
struct CharacterMagic {
    int designID = 0;     // row id of the magic
    int characterID = 0;  // row id of the character
    uint8_t positionNo = 0;
    bool isLocked = false;  // the magic stays when the others are drawn again

    FIELDS(designID, characterID, positionNo, isLocked)
};

// A magic that was just drawn.
struct AssignedCharacterMagic {
    int designID = 0;
    uint8_t positionNo = 0;

    FIELDS(designID, positionNo)
};
