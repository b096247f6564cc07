#pragma once

#include <cstdint>
#include <vector>

#include "engine/drawing/CanvasTarget.h"

struct PixelArea;
struct SDL_Window;

// Draws by hand into memory, for frames off screen and for windows without a graphics card. The library's own drawing
// in memory takes the nearest pixel and whole positions, which frays everything that is turned.
//
// The sheet is cut into tiles, and only those are painted anew on which something else lies than in the last frame.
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
    std::vector<uint64_t> _tiles;   // a hash of what each shows, row by row
};
