#include "engine/Input.h"

#include "engine/TouchMessages.h"
#include "engine/Touches.h"

void Input::NextFrame() {
    Touches::NextFrame();
    auto end = std::find_if_not(_events.begin(), _events.end(), [](auto& event) {
        if (!Touches::HasRoomFor(event)) return false;
        Touches::Take(event);
        return true;
    });
    std::vector<InputEvent> events(std::make_move_iterator(_events.begin()), std::make_move_iterator(end));
    _events.erase(_events.begin(), end);

    // Touches first: a text goes to the field that was touched before it.
    _keys.clear();
    TouchMessages::Send();
    for (auto& event : events) {
        if (event.kind == InputEvent::Wheel) TouchMessages::Scroll(event.point, event.wheel);
        if (event.kind == InputEvent::KeyDown || event.kind == InputEvent::KeyUp) _keys.push_back(event);
    }
}

bool Input::Has(InputEvent::Kind kind, Key key) {
    return std::any_of(_keys.begin(), _keys.end(), [&](auto& event) { return event.kind == kind && event.key == key; });
}

void Input::Clear() {
    _events.clear();
    _keys.clear();
    Touches::Clear();
    TouchMessages::Clear();
}
