#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

class UIButton;

// Lets the player pick one of a few accounts that exist for trying things out, in a sheet above the whole game.
class GoogleSignIn : public Persistent<GoogleSignIn> {
public:
    struct Account {
        std::string userId;  // both are empty when the player has cancelled
        std::string token;   // proves to the game server that it is him
    };
    using Answer = Callback<void(const Account&)>;

    void Start(Answer answer);

private:
    void Choose(UIButton& button);

    Answer _answer;
    Ref<SceneObject> _sheet;
};
