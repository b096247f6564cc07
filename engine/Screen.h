#pragma once

#include <filesystem>
#include <string>

#include "engine/objects/Callback.h"

class Canvas;

// What the player sees: a window or, where none is open, a sheet in memory that is drawn only when somebody looks.
class Screen {
public:
    static void OpenWindow(const std::string& title);  // throws where there is no display
    static void SetIcon(const std::string& file);      // a picture of the game's
    static void Close();
    static bool HasWindow();

    static Canvas& Sheet();
    static void Resize(int width, int height);  // in pixels
    // The game as it stands now.
    static void Look();  // draws it, also where there is no window
    static void SavePicture(const std::filesystem::path& file);

    static void SetAlwaysAwake(bool isAwake);  // as at first, else the machine may darken it
    static void ShowCursor(bool isShown);

    // Drawn last, above everything, until its component ends or another takes its place.
    static void SetOverlay(Callback<void(Canvas&)> overlay);

    // The screen's part in the frame. While the window is hidden the game is paused, and TakeEvents does not return.
    static void TakeEvents();
    static void Draw();
};
