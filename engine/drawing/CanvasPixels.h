#pragma once

#include <cstdint>
#include <vector>

#include "engine/drawing/CanvasTarget.h"

struct PixelArea;
struct SDL_Window;

// Draws into memory without a graphics card, for frames off screen and for windows on machines that have none. SDL's
// own software renderer rounds positions to whole pixels and doesn't blend neighbouring ones, so rotated pictures get
// jagged edges.
//
// The surface is divided into tiles, and only tiles that differ from the last frame are repainted.
class CanvasPixels : public CanvasTarget {
public:
    CanvasPixels(int width, int height);
    explicit CanvasPixels(SDL_Window& window);

    Vec2 Size() const override;
    void Resize(int width, int height) override;
    void Show(const CanvasFrame& frame) override;
    void ForgetLastFrame() override { _tiles.clear(); }
    void Read(const CanvasFrame& frame, SDL_Surface& surface) override;

private:
    std::vector<uint64_t> TilesOf(const CanvasFrame& frame) const;
    std::vector<PixelArea> TakeChanges(const CanvasFrame& frame);
    void Copy(const PixelArea& area, SDL_Surface& surface) const;

    SDL_Window* _window = nullptr;
    int _width = 0, _height = 0;
    std::vector<uint32_t> _pixels;  // 0xAARRGGBB, multiplied by alpha
    std::vector<uint64_t> _tiles;   // a hash of each tile's content, row by row
};
