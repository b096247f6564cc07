#pragma once

#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

// A screen of the phone's own, such as the store's. While one lies above the game, the back key is not the game's: it
// presses the sheet's "Close".
class PhoneSheet : public Component {
public:
    static bool IsOpen() { return Scenes::Kept().GetBelow<PhoneSheet>() != nullptr; }

    void Update() override;

    bool _takesBackKey = true;
};
