#include "engine/input/Touches.h"

#include "engine/device/Device.h"
#include "engine/drawing/Canvas.h"

namespace {

std::vector<Touch> touches;

// Turning the mouse wheel is passed on as two fingers that pinch. They come down, move while the wheel turns, and lift.
struct Pinch {
    static constexpr float firstWidth = 400, minWidth = 40, notch = 40;

    bool isOn = false;
    float width = 0, notches = 0;
    Vec2 center;
} pinch;

auto Find(int id) {
    return std::find_if(touches.begin(), touches.end(), [&](auto& touch) { return touch.id == id; });
}

bool IsOver(const Touch& touch) {
    return touch.phase == Touch::Ended || touch.phase == Touch::Canceled;
}

Vec2 InPixels(Vec2 point) {
    Vec2 pixels{float(Device::ScreenWidth()), float(Device::ScreenHeight())};
    Vec2 fromTop = Canvas::WholeDesign(pixels).Point(point);
    return {fromTop.x, pixels.y - fromTop.y};
}

void Begin(int id, Vec2 point) {
    auto place = std::find_if(touches.begin(), touches.end(), [&](auto& touch) { return touch.id > id; });
    touches.insert(place, {id, Touch::Began, point, InPixels(point), {}});
}

void Move(Touch& touch, Vec2 point) {
    if (touch.point == point) return;
    Vec2 position = InPixels(point);
    touch.delta += position - touch.position;
    touch.point = point;
    touch.position = position;
    touch.phase = Touch::Moved;
}

void TurnWheel() {
    // The fingers lift when the wheel stops, and also when they are as close as they can get: to pinch further, they
    // have to come down again.
    if (pinch.notches == 0 || pinch.width == Pinch::minWidth) {
        for (auto& touch : touches) touch.phase = Touch::Ended;
        pinch.isOn = false;
        return;
    }
    pinch.width = std::max(pinch.width + std::exchange(pinch.notches, 0) * Pinch::notch, Pinch::minWidth);
    Move(touches[0], pinch.center - Vec2{pinch.width / 2, 0});
    Move(touches[1], pinch.center + Vec2{pinch.width / 2, 0});
}

void TakeWheel(const InputEvent& event) {
    if (!pinch.isOn) {
        if (!touches.empty()) return;
        pinch = {.isOn = true, .width = Pinch::firstWidth, .center = event.point};
        Begin(0, pinch.center - Vec2{pinch.width / 2, 0});
        Begin(1, pinch.center + Vec2{pinch.width / 2, 0});
    }
    pinch.notches += event.wheel;
}

}  // namespace

std::span<const Touch> Touches::All() {
    return touches;
}

bool Touches::IsWheel() {
    return pinch.isOn;
}

void Touches::NextFrame() {
    std::erase_if(touches, IsOver);
    for (auto& touch : touches) {
        touch.phase = Touch::Stationary;
        touch.delta = {};
    }
    if (pinch.isOn) TurnWheel();
}

bool Touches::HasRoomFor(const InputEvent& event) {
    if (event.kind > InputEvent::Cancel) return true;
    if (pinch.isOn) return false;
    auto touch = Find(event.touch);
    return touch == touches.end() || (touch->phase != Touch::Began && !IsOver(*touch));
}

void Touches::Take(const InputEvent& event) {
    if (event.kind == InputEvent::Wheel) return TakeWheel(event);
    if (event.kind > InputEvent::Cancel) return;
    auto touch = Find(event.touch);
    if (touch == touches.end()) {
        if (event.kind == InputEvent::Press) Begin(event.touch, event.point);
        return;
    }
    if (event.kind != InputEvent::Cancel) Move(*touch, event.point);
    if (event.kind == InputEvent::Release) touch->phase = Touch::Ended;
    if (event.kind == InputEvent::Cancel) touch->phase = Touch::Canceled;
}

void Touches::Clear() {
    touches.clear();
    pinch = {};
}
