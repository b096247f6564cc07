#include "engine/input/Input.h"

#include "engine/input/TouchMessages.h"
#include "engine/input/Touches.h"

void Input::NextFrame() {
    Touches::NextFrame();
    auto next = _events.begin();
    for (; next != _events.end() && Touches::HasRoomFor(*next); ++next) Touches::Take(*next);
    std::vector<InputEvent> events(std::make_move_iterator(_events.begin()), std::make_move_iterator(next));
    _events.erase(_events.begin(), next);

    // Send touches before keys, so that typed text goes to the field that was touched before it.
    _keys.clear();
    TouchMessages::Send();
    for (auto& event : events) {
        if (event.kind == InputEvent::Wheel) TouchMessages::Scroll(event.point, event.wheel);
        if (event.kind < InputEvent::KeyDown) continue;
        if (auto writer = _writer)  // a copy, because the event may select another field
            writer(event);
        else
            _keys.push_back(std::move(event));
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
