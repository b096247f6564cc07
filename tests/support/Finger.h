#pragma once

#include "engine/Engine.h"
#include "engine/input/Input.h"

// Touches the screen as a player does, in design units.
class Finger {
public:
    explicit Finger(int number = 0) : _number(number) {}

    void Press(Vec2 point) { Add(InputEvent::Press, point); }
    void Move(Vec2 point) { Add(InputEvent::Move, point); }
    void Release() { Add(InputEvent::Release, _point); }
    void Cancel() { Add(InputEvent::Cancel, _point); }

    // Tap and Drag also run the frames that they need.
    void Tap(Vec2 point) {
        Press(point);
        Frame();
        Release();
        Frame();
    }
    void Drag(Vec2 from, Vec2 to, int frames = 1) {
        Press(from);
        Frame();
        for (int i = 1; i <= frames; ++i) {
            Move(Mix(from, to, float(i) / float(frames)));
            Frame();
        }
        Release();
        Frame();
    }

private:
    void Add(InputEvent::Kind kind, Vec2 point) {
        _point = point;
        Input::Add({.kind = kind, .touch = _number, .point = point});
    }
    static void Frame() { Engine::Frame(1 / 60.0f); }

    int _number;
    Vec2 _point;
};
