#pragma once

#include <vector>

#include "base/Shared.h"

class SceneObject;
struct Character;

// Shows up to three characters who take a bow after a battle. Of three, the first stands in the middle. They are scaled
// to fit, so that none of them hides another or leaves the screen.
struct CurtainCall {
    static void Show(SceneObject& places, const std::vector<Shared<Character>>& cast);
};
