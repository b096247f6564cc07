#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"

class SceneObject;

// What steps see of the game: the objects that are shown, in the order of the hierarchy, by the ends of their paths.
class StepsWorld {
public:
    static std::string ByText(std::string_view text);  // a path for the labels that read so

    static bool IsShown(std::string_view path);
    static bool IsPopupShown(std::string_view name);
    // The only one. Throws a StepsFailure when there is none, when it is hidden, or when there are several.
    static SceneObject& One(std::string_view path);
    static SceneObject* First(std::string_view path);  // that is shown, or none

    static std::string TextOf(std::string_view path);  // its own, else the first below it
    // Its middle, where a finger would touch it. Throws a StepsFailure that says what is in the way.
    static Vec2 FreePlace(std::string_view path);
    static std::optional<Vec2> FindFreePlace(std::string_view path);
    static bool IsScrolledAway(std::string_view path);
    static Vec2 Middle(const SceneObject& object);
    static std::vector<SceneObject*> Tappable();  // all that a finger can reach

    static std::string Tree(const SceneObject* top = nullptr);
};
