#include "engine/Screen.h"

#include <SDL.h>
#include <SDL_image.h>

#include <clocale>
#include <cstdlib>
#include <optional>

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"
#include "engine/input/WindowInput.h"
#include "engine/objects/ComponentSteps.h"
#include "engine/widgets/DrawList.h"

namespace {

std::unique_ptr<Canvas> canvas;
std::optional<WindowInput> input;
bool isHidden = false;
Callback<void(Canvas&)> overlay;

void TakeWindowEvent(Uint8 event) {
    if (event == SDL_WINDOWEVENT_HIDDEN || event == SDL_WINDOWEVENT_MINIMIZED) isHidden = true;
    if (event == SDL_WINDOWEVENT_SHOWN || event == SDL_WINDOWEVENT_RESTORED) isHidden = false;
    if (event == SDL_WINDOWEVENT_EXPOSED || event == SDL_WINDOWEVENT_SIZE_CHANGED) canvas->ForgetLastFrame();
}

void TakeEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT: return Device::Quit();
        case SDL_WINDOWEVENT: TakeWindowEvent(event.window.event); [[fallthrough]];
        default: input->Take(event);
    }
}

void DrawAll() {
    canvas->Begin(Color::Hex(0));
    DrawList::Draw(*canvas);
    overlay(*canvas);
}

void KeepSize() {
    Vec2 pixels = canvas->Pixels();
    Device::SetScreenSize(int(pixels.x), int(pixels.y));
}

// Runs at exit. If the connection to the display is lost, Xlib calls exit() in the middle of a frame. Closing the
// window would then wait for the display forever, so this saves the preferences and ends the process at once.
void LeaveWithoutDisplay() {
    if (!Screen::HasWindow()) return;
    Preferences::Save();
    Preferences::Flush();
    std::_Exit(1);
}

}  // namespace

void Screen::OpenWindow(const std::string& title) {
    // Without this hint SDL carries on without a display, and the game runs unseen.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, std::getenv("WAYLAND_DISPLAY") ? "x11,wayland" : "x11");
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());  // the desktop names it as the program that keeps the screen on
    // SDL's defaults for the next two hints suit games that fill the screen: the click that brings the window to the
    // front would be lost, and the desktop's effects would be off while the game is open.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    canvas = std::make_unique<Canvas>(title, int(Canvas::Design.x), int(Canvas::Design.y));
    // In the default "C" locale, Xlib never finishes reading text such as "Nguyê" while an input method composes it.
    std::setlocale(LC_CTYPE, "C.UTF-8");
    input.emplace(*canvas);
    Picture::RasteriseInBackground(true);
    isHidden = false;
    KeepSize();
    std::atexit(LeaveWithoutDisplay);
}

void Screen::SetIcon(const std::string& file) {
    const Bytes bytes = Files::Read(file);
    if (!HasWindow() || !bytes) return;
    const std::string png = Picture(*bytes, file).Png(4);  // enlarged 4 times, for the taskbars of high-DPI screens
    SDL_Surface* icon = IMG_Load_RW(SDL_RWFromConstMem(png.data(), static_cast<int>(png.size())), true);
    SDL_SetWindowIcon(canvas->Window(), icon);
    SDL_FreeSurface(icon);
}

void Screen::Close() {
    input.reset();
    canvas.reset();
    Picture::RasteriseInBackground(false);
}

bool Screen::HasWindow() {
    return input.has_value();
}

Canvas& Screen::MainCanvas() {
    if (!canvas) canvas = std::make_unique<Canvas>(int(Canvas::Design.x), int(Canvas::Design.y));
    return *canvas;
}

void Screen::Resize(int width, int height) {
    MainCanvas().Resize(width, height);
    KeepSize();
}

void Screen::Render() {
    MainCanvas();
    DrawAll();
    canvas->End();
}

void Screen::SavePicture(const std::filesystem::path& file) {
    MainCanvas();
    DrawAll();
    canvas->SavePicture(file);
    canvas->End();
}

void Screen::SetAlwaysAwake(bool isAwake) {
    if (!HasWindow()) return;
    if (isAwake)
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
}

void Screen::ShowCursor(bool isShown) {
    if (HasWindow()) SDL_ShowCursor(isShown ? SDL_ENABLE : SDL_DISABLE);
}

void Screen::SetOverlay(Callback<void(Canvas&)> newOverlay) {
    overlay = std::move(newOverlay);
}

void Screen::TakeEvents() {
    if (!HasWindow()) return;
    SDL_Event event;
    while (SDL_PollEvent(&event)) TakeEvent(event);
    if (!isHidden) return;

    ComponentSteps::SetPaused(true);
    const bool isAwake = !SDL_IsScreenSaverEnabled();
    SDL_EnableScreenSaver();  // a minimised game doesn't keep the screen on
    while (isHidden && !Device::IsQuitting() && SDL_WaitEvent(&event)) TakeEvent(event);
    SetAlwaysAwake(isAwake);
    ComponentSteps::SetPaused(false);
}

void Screen::Draw() {
    if (!HasWindow()) return;
    Render();
    KeepSize();
}
