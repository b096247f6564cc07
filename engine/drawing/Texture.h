#pragma once

#include <cstdint>
#include <memory>

#include "engine/objects/Geometry.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;

// Pixels that a canvas can draw, stored as 0xAARRGGBB with the colours multiplied by alpha. A transparent margin around
// them keeps the edges of rotated pictures smooth. Copies share the pixels, which must not change once they have been
// drawn.
class Texture {
public:
    static constexpr int margin = 2;
    // The longest side, including the margin. CanvasRenderer refuses graphics cards that don't support it.
    static constexpr int maxSide = 4096;

    // Creates a transparent texture, to be painted row by row.
    Texture(int width, int height);
    // Copies a surface of any format. Its colours must not be multiplied by alpha yet, which is how SDL and its
    // libraries make them.
    explicit Texture(SDL_Surface& surface);

    // Returns a copy at half the size.
    Texture Halved() const;

    int Width() const { return _width; }
    int Height() const { return _height; }
    Vec2 Size() const { return {float(_width), float(_height)}; }
    size_t Bytes() const { return size_t(Stride()) * (_height + 2 * margin) * sizeof(uint32_t); }
    uint64_t Serial() const { return _serial; }  // identifies the pixels; copies share it

    // Returns whether all textures together take so much memory that new ones should be small. A few greatly enlarged
    // letters or pictures can take as much as the whole game.
    static bool IsMemoryScarce();

    // Returns the first pixel of a row, counted from the top. The margin surrounds the rows on all sides.
    const uint32_t* Row(int y) const { return &_pixels[size_t(y + margin) * Stride() + margin]; }
    uint32_t* Row(int y) { return &_pixels[size_t(y + margin) * Stride() + margin]; }
    int Stride() const { return _width + 2 * margin; }

    // Returns the copy that the window's renderer draws from, which is created on first use.
    SDL_Texture& Uploaded(const std::shared_ptr<SDL_Renderer>& renderer) const;

private:
    struct Upload;

    int _width, _height;
    uint64_t _serial;
    std::shared_ptr<uint32_t[]> _pixels;
    std::shared_ptr<Upload> _upload;
};
