#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"
#include "engine/objects/Geometry.h"

// The keys that mean something here. Escape is the phone's back key.
enum class Key { Back, Enter, Backspace, Delete, Left, Right, Home, End, SelectAll, Copy, Cut, Paste, W, E };

struct InputEvent {
    enum Kind { Press, Move, Release, Cancel, Wheel, KeyDown, KeyUp, Compose, Text };

    Kind kind;
    int touch = 0;          // the lowest number that was free when the finger came down; the mouse is 0
    Vec2 point = {};        // of a touch or of the mouse under the wheel, in design units
    float wheel = 0;        // notches, away from the player
    Key key = Key::Back;    // KeyDown comes again while the key is held
    std::string text = {};  // written, as UTF-8; Compose: letters that are still being put together
};

// What the player's hands did. The window and steps put it in, in the order in which it happened; the frame takes it
// out and tells touches, widgets and the field that is written in.
class Input {
public:
    static void Add(InputEvent event) { _events.push_back(std::move(event)); }

    // In this frame. What goes to a field that is written in counts for nobody else.
    static bool IsPressed(Key key) { return Has(InputEvent::KeyDown, key); }
    static bool IsReleased(Key key) { return Has(InputEvent::KeyUp, key); }

    // Takes all keys and texts for as long as its field lives; an empty one gives them back to everybody.
    static void SetWriter(Callback<void(const InputEvent&)> writer) { _writer = std::move(writer); }

    static void NextFrame();
    static void Clear();

private:
    static bool Has(InputEvent::Kind kind, Key key);

    static inline std::vector<InputEvent> _events;
    static inline std::vector<InputEvent> _keys;  // of this frame
    static inline Callback<void(const InputEvent&)> _writer;
};
