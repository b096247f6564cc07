#pragma once

#include "engine/objects/Scenes.h"

// Marks a screen of the phone's own, such as the store's. While one lies above the game, the back key is not the
// game's.
class PhoneSheet : public Component {
public:
    static bool IsOpen() { return Scenes::Kept().GetBelow<PhoneSheet>() != nullptr; }
};
