#include "engine/input/WindowInput.h"

#include <SDL.h>

#include "engine/drawing/Canvas.h"

namespace {

constexpr int64_t noFinger = INT64_MIN, mouse = INT64_MIN + 1;

constexpr struct {
    SDL_Keycode code;
    bool isWithControl;
    Key key;
} keys[] = {
    {SDLK_ESCAPE, false, Key::Back},
    {SDLK_RETURN, false, Key::Enter},
    {SDLK_KP_ENTER, false, Key::Enter},
    {SDLK_BACKSPACE, false, Key::Backspace},
    {SDLK_DELETE, false, Key::Delete},
    {SDLK_LEFT, false, Key::Left},
    {SDLK_RIGHT, false, Key::Right},
    {SDLK_HOME, false, Key::Home},
    {SDLK_END, false, Key::End},
    {SDLK_a, true, Key::SelectAll},
    {SDLK_c, true, Key::Copy},
    {SDLK_x, true, Key::Cut},
    {SDLK_v, true, Key::Paste},
    {SDLK_w, false, Key::W},
    {SDLK_e, false, Key::E},
};

bool HasControl(const SDL_Keysym& pressed) {
    return pressed.mod & (KMOD_CTRL | KMOD_GUI);
}

// Returns whether this is a shortcut on a keyboard without Latin letters, such as a Russian one. Such shortcuts go by
// the position of the key on a US keyboard.
bool IsForeignShortcut(const SDL_Keysym& pressed) {
    constexpr SDL_Keycode firstGreek = 0x370;  // letters on most Latin keyboards, accented or not, come before it
    return HasControl(pressed) && pressed.sym >= firstGreek && pressed.scancode >= SDL_SCANCODE_A &&
           pressed.scancode <= SDL_SCANCODE_Z;
}

void TakeKey(InputEvent::Kind kind, const SDL_Keysym& pressed) {
    const int letter = IsForeignShortcut(pressed) ? SDLK_a + (pressed.scancode - SDL_SCANCODE_A) : pressed.sym;
    for (auto& [code, isWithControl, key] : keys)
        if (code == letter && isWithControl == HasControl(pressed)) Input::Add({.kind = kind, .key = key});
}

}  // namespace

WindowInput::WindowInput(const Canvas& canvas) : _canvas(canvas) {
    // Otherwise SDL reports the first finger as a mouse too.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // Otherwise SDL splits a composition of more than ten Japanese characters, and each piece looks like the whole
    // text.
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    // Text input is on only while a text field is active.
    SDL_StopTextInput();
}

void WindowInput::Take(const SDL_Event& event) {
    auto click = [&](InputEvent::Kind kind) {
        if (event.button.button == SDL_BUTTON_LEFT)
            TakeTouch(kind, mouse, {float(event.button.x), float(event.button.y)});
    };
    auto touch = [&](InputEvent::Kind kind) {
        TakeTouch(kind, event.tfinger.fingerId, Vec2{event.tfinger.x, event.tfinger.y} * WindowSize());
    };
    switch (event.type) {
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) CancelTouches();
            return;
        case SDL_MOUSEBUTTONDOWN:
            // From now on, X11 reports nothing more about fingers that are already on the screen, not even their
            // release. So cancel their touches.
            if (!std::ranges::count(_fingers, mouse)) CancelTouches();
            return click(InputEvent::Press);
        case SDL_MOUSEBUTTONUP: return click(InputEvent::Release);
        case SDL_MOUSEMOTION: return TakeTouch(InputEvent::Move, mouse, {float(event.motion.x), float(event.motion.y)});
        case SDL_MOUSEWHEEL: {
            Vec2 point = _canvas.FromWindow({float(event.wheel.mouseX), float(event.wheel.mouseY)});
            return Input::Add({.kind = InputEvent::Wheel, .point = point, .wheel = event.wheel.preciseY});
        }
        case SDL_FINGERDOWN: return touch(InputEvent::Press);
        case SDL_FINGERUP: return touch(InputEvent::Release);
        case SDL_FINGERMOTION: return touch(InputEvent::Move);
        case SDL_KEYDOWN:
            _isForeignShortcut = IsForeignShortcut(event.key.keysym);
            return TakeKey(InputEvent::KeyDown, event.key.keysym);
        case SDL_KEYUP: _isForeignShortcut = false; return TakeKey(InputEvent::KeyUp, event.key.keysym);
        case SDL_TEXTEDITING: return Input::Add({.kind = InputEvent::Compose, .text = event.edit.text});
        case SDL_TEXTEDITING_EXT:
            Input::Add({.kind = InputEvent::Compose, .text = event.editExt.text});
            return SDL_free(event.editExt.text);
        case SDL_TEXTINPUT:
            // X11 also sends the shortcut's letter as text.
            if (!_isForeignShortcut) Input::Add({.kind = InputEvent::Text, .text = event.text.text});
            return;
    }
}

// Cancels all touches, because their release may never be reported.
void WindowInput::CancelTouches() {
    for (size_t i = 0; i < _fingers.size(); ++i)
        if (std::exchange(_fingers[i], noFinger) != noFinger)
            Input::Add({.kind = InputEvent::Cancel, .touch = static_cast<int>(i)});
}

void WindowInput::TakeTouch(InputEvent::Kind kind, int64_t finger, Vec2 windowPoint) {
    bool isNew = kind == InputEvent::Press;
    auto place = std::find(_fingers.begin(), _fingers.end(), isNew ? noFinger : finger);
    if (place == _fingers.end()) {
        if (!isNew) return;
        place = _fingers.insert(place, noFinger);
    }
    Input::Add({.kind = kind, .touch = int(place - _fingers.begin()), .point = _canvas.FromWindow(windowPoint)});
    *place = kind == InputEvent::Release ? noFinger : finger;
}

Vec2 WindowInput::WindowSize() const {
    int width = 0, height = 0;
    SDL_GetWindowSize(_canvas.Window(), &width, &height);
    return {float(width), float(height)};
}
