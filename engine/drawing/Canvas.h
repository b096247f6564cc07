#pragma once

#include <memory>
#include <span>
#include <string>

#include "base/Define.h"
#include "engine/drawing/CanvasTarget.h"
#include "engine/objects/Geometry.h"

class Picture;
class Texture;
struct SDL_Window;

// How a picture fills its box.
struct Look {
    enum Kind { Simple, Sliced, Tiled, Filled };
    enum Fill { Horizontal, Vertical, Radial };

    Color color;
    Kind kind = Simple;
    Fill fill = Horizontal;  // Filled: from the left, from the bottom, or clockwise from the top
    float amount = 1;
    bool isFromEnd = false;  // Filled: from the right, from the top, or against the clock
    bool isMirroredX = false, isMirroredY = false;
    // Upright pictures stand on whole pixels and are crisp. What moves slowly, like a figure's parts, glides better.
    bool isGliding = false;
};

// The sheet that a frame is drawn on: a window or, off screen, pixels in memory. Everything is given in design units,
// centre origin, y up; the view turns them into pixels.
class Canvas {
public:
    static constexpr Vec2 Design{Define::SCREEN_WIDTH, Define::SCREEN_HEIGHT};

    struct Corner {
        Vec2 point;
        Vec2 uv;  // (0, 0) is the picture's lower left corner, (1, 1) the upper right
        Color color;
    };

    Canvas(int width, int height);                            // off screen
    Canvas(const std::string& title, int width, int height);  // in a window of that shape, as big as suits the desktop
    ~Canvas();

    // A window's canvas follows by itself when the player drags the window.
    void Resize(int width, int height);
    Vec2 Pixels() const { return _pixels; }

    // From design units to pixels. A new size sets it anew: the whole design space shows, as big as it can.
    const Affine& View() const { return _view; }
    void SetView(const Affine& view) { _view = view; }
    static Affine WholeDesign(Vec2 pixels);
    Rect Visible() const;                     // in design units
    Vec2 FromWindow(Vec2 windowPoint) const;  // a touch or the mouse, in design units
    // Pixels per unit on a sheet that lies there: the size to make text for.
    float Scale(const Affine& where) const;

    void Begin(Color background);
    void SavePicture(const std::string& path);  // as PNG, between Begin and End
    void End();                                 // shows what differs from the last frame
    void ForgetLastFrame();                     // the window has lost it

    // Upright, in design units; none draws everywhere again.
    void SetClip(const Rect* box);
    // Whether anything in the box could be seen. Who has to make its picture first asks before that.
    bool IsSeen(const Affine& where, const Rect& box, Color color = {}) const;

    void Draw(const Picture& picture, const Affine& where, const Rect& box, const Look& look = {});
    // Pixel for pixel where the box is as big as the texture and not turned.
    void Draw(const Texture& texture, const Affine& where, const Rect& box, Color color = {});
    void DrawBox(const Affine& where, const Rect& box, Color color);
    void DrawLine(std::span<const Vec2> points, float width, Color color);
    // `order` names three corners for each triangle.
    void DrawMesh(const Picture& picture, const Affine& where, std::span<const Corner> corners,
                  std::span<const int> order);

    SDL_Window* Window() const { return _window.get(); }

private:
    bool CoversAll(const Affine& view, const Rect& box, const Look& look) const;
    void ShowWholeDesign();
    void Show(const Texture* texture);

    std::shared_ptr<SDL_Window> _window;
    std::unique_ptr<CanvasTarget> _target;
    Vec2 _pixels;
    Affine _view;
    CanvasFrame _frame;
    Rect _clip;        // in pixels
    CanvasMesh _mesh;  // of the call under way, kept for its memory
};
