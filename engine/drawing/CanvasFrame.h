#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/drawing/Texture.h"
#include "engine/objects/Geometry.h"

// Triangles, in pixels from the upper left corner of the canvas.
struct CanvasMesh {
    struct Corner {
        Vec2 pixel;
        Vec2 texel;   // in pixels from the upper left corner of the texture
        Color color;  // multiplied by its alpha
    };

    std::vector<Corner> corners;
    std::vector<int> indices;  // into `corners`, three for each triangle
};

// Everything that one frame draws. It's collected first, because only a complete frame can be compared with the last
// one.
class CanvasFrame {
public:
    struct DrawCall {
        std::optional<Texture> texture;  // if empty, only the colours are drawn
        Rect clip;                       // in whole pixels
        Rect bounds;                     // the box around all corners, limited to `clip`
        CanvasMesh mesh;
        uint64_t hash = 0;  // of all the members above
    };

    void Begin(Color background);
    void Add(const Texture* texture, const Rect& clip, const CanvasMesh& mesh);
    bool IsFull() const { return _corners > maxCorners; }  // if so, nothing more is drawn

    Color Background() const { return _background; }
    std::span<const DrawCall> DrawCalls() const { return {_drawCalls.data(), _count}; }

    // EmptyHash covers only the background, Mixed combines two hashes, and Hash covers the whole frame.
    uint64_t EmptyHash() const;
    static uint64_t Mixed(uint64_t hash, uint64_t more);
    uint64_t Hash() const;

private:
    // Far more than a real frame needs. Without a limit, a mistake in a template could fill the memory with a few tiled
    // pictures.
    static constexpr size_t maxCorners = 1'000'000;

    Color _background;
    std::vector<DrawCall> _drawCalls;  // the elements from `_count` on are unused, and kept only to reuse their memory
    size_t _count = 0, _corners = 0;
};
