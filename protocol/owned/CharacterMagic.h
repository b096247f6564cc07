#pragma once

#include <cstdint>

#include "base/Fields.h"

// A place on a character's board, with the magic that lies on it.
struct CharacterMagic {
    int designID = 0;     // of the magic
    int characterID = 0;  // the id of the character's row
    uint8_t positionNo = 0;
    bool isLocked = false;  // keeps its magic when others are drawn

    FIELDS(designID, characterID, positionNo, isLocked)
};

// A magic that was just drawn.
struct AssignedCharacterMagic {
    int designID = 0;
    uint8_t positionNo = 0;

    FIELDS(designID, positionNo)
};
