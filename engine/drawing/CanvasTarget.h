#pragma once

#include <vector>

#include "engine/objects/Geometry.h"

class Texture;
struct SDL_Surface;

// Triangles, in pixels from the upper left corner of the screen.
struct CanvasMesh {
    struct Corner {
        Vec2 pixel;
        Vec2 texel;   // in pixels from the upper left corner of the texture
        Color color;  // multiplied by its alpha
    };

    std::vector<Corner> corners;
    std::vector<int> order;  // three corners for each triangle
};

// What a canvas draws on.
class CanvasTarget {
public:
    virtual ~CanvasTarget() = default;

    virtual Vec2 Size() const = 0;
    virtual void Resize(int width, int height) = 0;
    virtual void Clear(Color color) = 0;
    virtual void SetClip(const Rect& pixels) = 0;  // whole pixels
    // Without a texture the colours are drawn alone.
    virtual void Draw(const Texture* texture, const CanvasMesh& mesh) = 0;
    virtual void Present() = 0;
    // Copies what was drawn into a surface of the same size.
    virtual void Read(SDL_Surface& surface) = 0;
};
