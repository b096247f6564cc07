#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"

class SceneObject;

// Finds objects for steps, by the end of their path. Looks at all shown objects, in the order of the hierarchy.
class StepsWorld {
public:
    static std::string ByText(std::string_view text);  // a path that matches the labels with this text

    static bool IsShown(std::string_view path);
    static bool IsPopupShown(std::string_view name);
    // Returns the only object with that path. Throws a StepsFailure if there is none, if it is hidden, or if there are
    // several. Of several labels with the same text, prefers one that can be tapped.
    static SceneObject& One(std::string_view path);
    static SceneObject* First(std::string_view path);  // the first one shown, or nullptr

    static std::string TextOf(std::string_view path);  // text of the first label on the object or its descendants
    // Returns the object's centre, where a finger would touch it. Throws a StepsFailure that says what is in the way.
    static Vec2 TouchPoint(std::string_view path);
    static std::optional<Vec2> FindTouchPoint(std::string_view path);
    static bool IsScrolledAway(std::string_view path);
    static Vec2 Middle(const SceneObject& object);
    static std::vector<SceneObject*> Tappable();  // all objects that a finger can reach

    static std::string Tree(const SceneObject* top = nullptr);
};
