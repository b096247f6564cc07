#pragma once

#include <vector>

#include "base/Shared.h"

class SceneObject;
struct Character;

// Who takes a bow after a battle: the first in the middle, two more at his sides. Each is as large as there is room
// for, so that nobody hides behind another or beyond the edge of the screen.
struct CurtainCall {
    static void Show(SceneObject& places, const std::vector<Shared<Character>>& cast);
};
