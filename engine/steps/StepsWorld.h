#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"

class SceneObject;

// What steps see of the game: the objects that are shown, in the order of the hierarchy, by the ends of their paths.
class StepsWorld {
public:
    static bool IsShown(std::string_view path);
    static bool IsPopupShown(std::string_view name);
    // The only one. Throws a StepsFailure when there is none, when it is hidden, or when there are several.
    static SceneObject& One(std::string_view path);

    static std::string TextOf(std::string_view path);  // its own, else the first below it
    // Its middle, where a finger would touch it. Throws a StepsFailure that says what is in the way.
    static Vec2 FreePlace(std::string_view path);

    static std::string Tree();
};
