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
    Fill fill = Horizontal;  // for Filled: from the left, from the bottom, or clockwise from the top
    float amount = 1;
    bool isFromEnd = false;  // for Filled: from the right, from the top, or counterclockwise
    bool isMirroredX = false, isMirroredY = false;
    // Pictures that aren't rotated are moved to whole pixels, which keeps them crisp. This turns that off for anything
    // that moves slowly, such as the parts of a figure, because it looks smoother that way.
    bool isGliding = false;
};

// The surface that a frame is drawn on: a window or, off screen, pixels in memory. Positions are in design units, with
// the origin in the centre and y pointing up; the view converts them to pixels.
class Canvas {
public:
    static constexpr Vec2 Design{Define::SCREEN_WIDTH, Define::SCREEN_HEIGHT};

    struct Corner {
        Vec2 point;
        Vec2 uv;  // (0, 0) is the picture's lower left corner, (1, 1) the upper right
        Color color;
    };

    Canvas(int width, int height);                            // an off-screen canvas
    Canvas(const std::string& title, int width, int height);  // a window of this shape, sized to fit the desktop
    ~Canvas();

    // Sets the size in pixels. When the player resizes the window, the canvas follows by itself.
    void Resize(int width, int height);
    Vec2 Pixels() const { return _pixels; }

    // Converts design units to pixels. Every change of size resets the view, so that the whole design space fits, as
    // large as possible.
    const Affine& View() const { return _view; }
    void SetView(const Affine& view) { _view = view; }
    static Affine WholeDesign(Vec2 pixels);
    Rect Visible() const;                     // in design units
    Vec2 FromWindow(Vec2 windowPoint) const;  // a touch or mouse position, in design units
    // Returns how many pixels a unit takes up after the transform `where`: the scale at which to rasterise text.
    float Scale(const Affine& where) const;

    void Begin(Color background);
    void SavePicture(const std::string& path);  // as PNG, between Begin and End
    void End();                                 // shows the frame, unless it equals the last one
    void ForgetLastFrame();                     // for when the window has lost its contents

    // Limits drawing to an axis-aligned box in design units; null removes the limit.
    void SetClip(const Rect* box);
    // Returns whether anything in the box could be visible. Check this before expensive work such as rendering text.
    bool IsSeen(const Affine& where, const Rect& box, Color color = {}) const;

    void Draw(const Picture& picture, const Affine& where, const Rect& box, const Look& look = {});
    // If the box isn't rotated and has the texture's size in pixels, draws the texture pixel for pixel.
    void Draw(const Texture& texture, const Affine& where, const Rect& box, Color color = {});
    void DrawBox(const Affine& where, const Rect& box, Color color);
    void DrawLine(std::span<const Vec2> points, float width, Color color);
    // `indices` refers to three `corners` for each triangle.
    void DrawMesh(const Picture& picture, const Affine& where, std::span<const Corner> corners,
                  std::span<const int> indices);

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
    CanvasMesh _mesh;  // of the current call; a member only to reuse its memory
};
