#include "engine/steps/StepsHand.h"

#include "engine/EngineLoop.h"
#include "engine/Screen.h"
#include "engine/controls/UIScrollView.h"
#include "engine/drawing/Canvas.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsWorld.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr float tapTimeout = 5;  // seconds
constexpr int maxDrags = 200;    // through a list, in each direction

Vec2 WaitForTouchPoint(std::string_view path) {
    std::optional<Vec2> before;
    for (double end = Time::RealNow() + tapTimeout; Time::RealNow() < end; EngineLoop::Next()) {
        auto place = StepsWorld::FindTouchPoint(path);
        if (place && place == before) return *place;
        before = place;
    }
    if (StepsWorld::IsScrolledAway(path)) StepsHand::Scroll(StepsWorld::One(path), path);
    return StepsWorld::TouchPoint(path);
}

int Frames(float seconds) {
    return int(std::lround(seconds * EngineLoop::fixedFrameRate));
}

}  // namespace

void StepsHand::Touch(const std::vector<Swipe>& fingers, float seconds, float before, float after) {
    auto add = [&](InputEvent::Kind kind, float share) {
        for (size_t i = 0; i < fingers.size(); ++i)
            Input::Add({.kind = kind, .touch = int(i), .point = Mix(fingers[i].from, fingers[i].to, share)});
        EngineLoop::Next();
    };
    add(InputEvent::Press, 0);
    for (int frame = 0; frame < Frames(before); ++frame) EngineLoop::Next();
    const int frames = Frames(seconds);
    for (int frame = 1; frame <= frames; ++frame) add(InputEvent::Move, float(frame) / float(frames));
    for (int frame = 0; frame < Frames(after); ++frame) EngineLoop::Next();
    add(InputEvent::Release, 1);
}

void StepsHand::Tap(std::string_view path, float seconds) {
    Vec2 place = WaitForTouchPoint(path);
    Touch({{place, place}}, seconds);
}

void StepsHand::Drag(Vec2 from, Vec2 to, float seconds) {
    Touch({{from, to}}, seconds);
}

void StepsHand::TapIfFree(std::string_view path) {
    if (auto place = StepsWorld::FindTouchPoint(path)) Touch({{*place, *place}}, 0);
}

void StepsHand::Carry(std::string_view from, std::string_view to) {
    const Vec2 start = WaitForTouchPoint(from);
    Touch({{start, StepsWorld::Middle(StepsWorld::One(to))}}, 0.4f, 0.8f, 0.1f);
}

void StepsHand::Scroll(const SceneObject& inList, std::string_view path) {
    auto* view = inList.GetInParents<UIScrollView>();
    const Ref<UIScrollView> list = view ? view : inList.GetBelow<UIScrollView>(false);
    if (!list) throw StepsFailure("{} is not in a list", inList.Path());
    const Rect region = list->Panel().WorldClip().Intersection(Screen::MainCanvas().Visible());
    const Vec2 onward = region.Size() * (list->CanMoveVertically() ? Vec2{0, 0.15f} : Vec2{-0.15f, 0});

    for (Vec2 delta : {onward, -onward})
        for (int stroke = 0; stroke < maxDrags; ++stroke) {
            if (StepsWorld::FindTouchPoint(path)) return;
            const Vec2 before = list->Object().Position();
            Touch({{region.Center() - delta, region.Center() + delta}}, 0.2f, 0, 0.3f);
            for (int frame = 0; frame < Frames(0.5f); ++frame) EngineLoop::Next();
            // If the list has hardly moved, it has sprung back from its end.
            if ((list->Object().Position() - before).Length() < delta.Length() / 4) break;
        }
    StepsWorld::TouchPoint(path);
}

void StepsHand::Pinch(float growth) {
    Vec2 narrow{100, 0}, wide = narrow * std::max(growth, 1 / growth);
    Vec2 from = growth > 1 ? narrow : wide, to = from * growth;
    Touch({{-from, -to}, {from, to}}, 0.5f);
}

void StepsHand::Type(std::string_view path, std::string text) {
    Tap(path);
    Write(std::move(text));
}

void StepsHand::Write(std::string text) {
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
