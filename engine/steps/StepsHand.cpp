#include "engine/steps/StepsHand.h"

#include "engine/EngineLoop.h"
#include "engine/objects/Time.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsWorld.h"

namespace {

constexpr float patience = 5;  // seconds

Vec2 WaitForPlace(std::string_view path) {
    Vec2 before{NAN, NAN};
    for (double end = Time::RealNow() + patience; Time::RealNow() < end; EngineLoop::Next()) {
        try {
            Vec2 place = StepsWorld::FreePlace(path);
            if (place == before) return place;
            before = place;
        } catch (const StepsFailure&) {
            before = {NAN, NAN};
        }
    }
    return StepsWorld::FreePlace(path);
}

}  // namespace

void StepsHand::Touch(const std::vector<Way>& fingers, float seconds) {
    auto add = [&](InputEvent::Kind kind, float share) {
        for (size_t i = 0; i < fingers.size(); ++i)
            Input::Add({.kind = kind, .touch = int(i), .point = Mix(fingers[i].from, fingers[i].to, share)});
        EngineLoop::Next();
    };
    add(InputEvent::Press, 0);
    int frames = int(std::lround(seconds * EngineLoop::FixedFrameRate));
    for (int frame = 1; frame <= frames; ++frame) add(InputEvent::Move, float(frame) / float(frames));
    add(InputEvent::Release, 1);
}

void StepsHand::Tap(std::string_view path, float seconds) {
    Vec2 place = WaitForPlace(path);
    Touch({{place, place}}, seconds);
}

void StepsHand::Drag(Vec2 from, Vec2 to, float seconds) {
    Touch({{from, to}}, seconds);
}

void StepsHand::Pinch(float growth) {
    Vec2 narrow{100, 0}, wide = narrow * std::max(growth, 1 / growth);
    Vec2 from = growth > 1 ? narrow : wide, to = from * growth;
    Touch({{-from, -to}, {from, to}}, 0.5f);
}

void StepsHand::Type(std::string_view path, std::string text) {
    Tap(path);
    Press(Key::SelectAll);
    Press(Key::Backspace);
    Input::Add({.kind = InputEvent::Text, .text = std::move(text)});
    EngineLoop::Next();
}

void StepsHand::Press(Key key) {
    Input::Add({.kind = InputEvent::KeyDown, .key = key});
    EngineLoop::Next();
    Input::Add({.kind = InputEvent::KeyUp, .key = key});
    EngineLoop::Next();
}
