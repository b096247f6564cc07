#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/objects/Geometry.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;

// Pixels that a canvas can draw. It keeps them as 0xAARRGGBB with the colours multiplied by alpha, and a clear margin
// round them, so that the edges of turned pictures come out smooth.
class Texture {
public:
    static constexpr int Margin = 2;

    // Clear, to be painted row by row.
    Texture(int width, int height);
    // Copies a surface of any format. Its colours are not multiplied by alpha, as SDL and its libraries make them.
    explicit Texture(SDL_Surface& surface);

    // The same at half the size.
    Texture Halved() const;

    int Width() const { return _width; }
    int Height() const { return _height; }
    Vec2 Size() const { return {float(_width), float(_height)}; }
    size_t Bytes() const { return _pixels.size() * sizeof(uint32_t); }

    // The first pixel of a row, counted from the top; the margin lies before and behind it, above and below.
    const uint32_t* Row(int y) const { return &_pixels[size_t(y + Margin) * Stride() + Margin]; }
    uint32_t* Row(int y) { return &_pixels[size_t(y + Margin) * Stride() + Margin]; }
    int Stride() const { return _width + 2 * Margin; }

    // The copy that the window's renderer draws from, made when it is first asked for.
    SDL_Texture& Uploaded(const std::shared_ptr<SDL_Renderer>& renderer) const;

private:
    struct Upload;

    int _width, _height;
    std::vector<uint32_t> _pixels;
    mutable std::shared_ptr<Upload> _upload;
};
