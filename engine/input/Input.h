#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"
#include "engine/objects/Geometry.h"

// The keys that the game uses. Escape stands for the phone's back key.
enum class Key { Back, Enter, Backspace, Delete, Left, Right, Home, End, SelectAll, Copy, Cut, Paste, W, E };

struct InputEvent {
    enum Kind { Press, Move, Release, Cancel, Wheel, KeyDown, KeyUp, Compose, Text };

    Kind kind;
    int touch = 0;          // the lowest number that was free when the finger came down; 0 for the mouse
    Vec2 point = {};        // of the touch, or of the mouse for Wheel; in design units
    float wheel = 0;        // in notches, positive away from the player
    Key key = Key::Back;    // KeyDown repeats while the key is held
    std::string text = {};  // typed text in UTF-8; for Compose, the characters still being composed
};

// The player's input. The window and the steps files add events in the order they happen. Each frame takes the events
// and passes them on to touches, widgets and the active text field.
class Input {
public:
    static void Add(InputEvent event) { _events.push_back(std::move(event)); }

    // Whether a key was pressed or released in this frame. Keys that went to a text field don't count.
    static bool IsPressed(Key key) { return Has(InputEvent::KeyDown, key); }
    static bool IsReleased(Key key) { return Has(InputEvent::KeyUp, key); }

    // Sends all key and text events to `writer` for as long as its component exists. An empty writer ends that.
    static void SetWriter(Callback<void(const InputEvent&)> writer) { _writer = std::move(writer); }

    static void NextFrame();
    static void Clear();

private:
    static bool Has(InputEvent::Kind kind, Key key);

    static inline std::vector<InputEvent> _events;
    static inline std::vector<InputEvent> _keys;  // key events of this frame that no text field has taken
    static inline Callback<void(const InputEvent&)> _writer;
};
