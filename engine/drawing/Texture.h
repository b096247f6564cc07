#pragma once

#include <cstdint>
#include <memory>

#include "engine/objects/Geometry.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;

// Pixels that a canvas can draw. It keeps them as 0xAARRGGBB with the colours multiplied by alpha, and a clear margin
// round them, so that the edges of turned pictures come out smooth. Copies share the pixels, which do not change once
// they have been drawn.
class Texture {
public:
    static constexpr int margin = 2;
    // With its margin none is longer, so that the graphics cards of small boards take it.
    static constexpr int longestSide = 4096;

    // Clear, to be painted row by row.
    Texture(int width, int height);
    // Copies a surface of any format. Its colours are not multiplied by alpha, as SDL and its libraries make them.
    explicit Texture(SDL_Surface& surface);

    // The same at half the size.
    Texture Halved() const;

    int Width() const { return _width; }
    int Height() const { return _height; }
    Vec2 Size() const { return {float(_width), float(_height)}; }
    size_t Bytes() const { return size_t(Stride()) * (_height + 2 * margin) * sizeof(uint32_t); }
    uint64_t Serial() const { return _serial; }  // that no other pixels ever have

    // Whether the pixels of all of them take so much memory that new ones had better be small: a few letters or
    // pictures that are blown up take as much as a whole game.
    static bool AreTooMany();

    // The first pixel of a row, counted from the top; the margin lies before and behind it, above and below.
    const uint32_t* Row(int y) const { return &_pixels[size_t(y + margin) * Stride() + margin]; }
    uint32_t* Row(int y) { return &_pixels[size_t(y + margin) * Stride() + margin]; }
    int Stride() const { return _width + 2 * margin; }

    // The copy that the window's renderer draws from, made when it is first asked for.
    SDL_Texture& Uploaded(const std::shared_ptr<SDL_Renderer>& renderer) const;

private:
    struct Upload;

    int _width, _height;
    uint64_t _serial;
    std::shared_ptr<uint32_t[]> _pixels;
    std::shared_ptr<Upload> _upload;
};
