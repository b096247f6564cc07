#pragma once

#include <filesystem>
#include <string>

#include "engine/objects/Callback.h"

class Canvas;

// What the player sees: a window or, if none is open, a canvas in memory that is drawn only on request.
class Screen {
public:
    static void OpenWindow(const std::string& title);  // throws if there is no display
    static void SetIcon(const std::string& file);      // the path of a picture in the content
    static void Close();
    static bool HasWindow();

    static Canvas& MainCanvas();
    static void Resize(int width, int height);  // in pixels
    // Render and SavePicture draw the current state of the game, even without a window.
    static void Render();
    static void SavePicture(const std::filesystem::path& file);

    static void SetAlwaysAwake(bool isAwake);  // true by default; false lets the system dim the screen
    static void ShowCursor(bool isShown);

    // Sets a function that draws on top of everything else, until its component is destroyed or another overlay
    // replaces it.
    static void SetOverlay(Callback<void(Canvas&)> overlay);

    // Called once per frame. While the window is hidden, the game is paused and TakeEvents doesn't return.
    static void TakeEvents();
    static void Draw();
};
