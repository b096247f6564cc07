#pragma once

#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

// A screen of the phone itself, such as the store's. While it covers the game, the back key presses its "Close" button
// instead of reaching the game.
class PhoneSheet : public Component {
public:
    static bool IsOpen() { return Scenes::Kept().GetBelow<PhoneSheet>() != nullptr; }

    void Update() override;

    bool _takesBackKey = true;
};
