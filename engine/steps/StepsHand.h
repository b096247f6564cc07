#pragma once

#include <string_view>
#include <vector>

#include "engine/input/Input.h"

class SceneObject;

// Simulates fingers and keys for steps. Each gesture is spread over several frames, like that of a person. The
// functions return after the frame in which the game reacts.
class StepsHand {
public:
    // Waits up to a few seconds until the object stands still and nothing covers it, and scrolls its list to it if
    // necessary. Holds the object for `seconds`.
    static void Tap(std::string_view path, float seconds = 0);
    static void TapIfFree(std::string_view path);  // without waiting
    static void Drag(Vec2 from, Vec2 to, float seconds);
    static void Carry(std::string_view from, std::string_view to);  // holds the object for a moment, then moves it
    // Drags the list that `inList` belongs to or contains, first to its end and then back, until the object at `path`
    // can be tapped.
    static void Scroll(const SceneObject& inList, std::string_view path);
    static void Pinch(float growth);  // around the centre of the screen

    static void Type(std::string_view path, std::string text);  // replaces the text of a field
    static void Write(std::string text);                        // replaces the text of the selected field
    static void Press(Key key);

private:
    struct Swipe {
        Vec2 from, to;
    };
    // The movement takes `seconds`. The fingers rest for `before` seconds first, and for `after` seconds at the end.
    static void Touch(const std::vector<Swipe>& fingers, float seconds, float before = 0, float after = 0);
};
