#pragma once

#include <string_view>
#include <vector>

#include "engine/input/Input.h"

class SceneObject;

// Fingers and keys for steps. Every gesture takes the frames that a person would need, and one more in which the game
// answers it.
class StepsHand {
public:
    // Waits a while for the object to stand still, and for what lies above it to go, and drags its list to it.
    static void Tap(std::string_view path, float seconds = 0);
    static void TapIfFree(std::string_view path);  // at once
    static void Drag(Vec2 from, Vec2 to, float seconds);
    static void Carry(std::string_view from, std::string_view to);  // held for a while, then moved
    // Drags the list that an object is part of, first to its end and then back, until something can be tapped.
    static void Scroll(const SceneObject& inList, std::string_view path);
    static void Pinch(float growth);  // round the middle of the screen

    static void Type(std::string_view path, std::string text);  // in place of what stands there
    static void Write(std::string text);                        // the same in the field that is selected
    static void Press(Key key);

private:
    struct Way {
        Vec2 from, to;
    };
    // They rest for a while before and after they move.
    static void Touch(const std::vector<Way>& fingers, float seconds, float before = 0, float after = 0);
};
