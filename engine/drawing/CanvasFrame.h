#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/drawing/Texture.h"
#include "engine/objects/Geometry.h"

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

// All that one frame draws, kept until it is whole: only then can a target tell what has changed since the last one.
class CanvasFrame {
public:
    struct Stroke {
        std::optional<Texture> texture;  // without one the colours are drawn alone
        Rect clip;                       // whole pixels
        Rect bounds;                     // of its corners, within the clip
        CanvasMesh mesh;
        uint64_t hash = 0;  // of all this
    };

    void Begin(Color background);
    void Add(const Texture* texture, const Rect& clip, const CanvasMesh& mesh);
    bool IsFull() const { return _corners > mostCorners; }  // then nothing more is drawn

    Color Background() const { return _background; }
    std::span<const Stroke> Strokes() const { return {_strokes.data(), _count}; }

    // Hashes: of the background alone, of a hash with one more stroke on it, and of the whole frame.
    uint64_t EmptyHash() const;
    static uint64_t Mixed(uint64_t hash, uint64_t more);
    uint64_t Hash() const;

private:
    // Far more than any window needs. What a slip in a template may cost: a few tiled pictures can fill the memory.
    static constexpr size_t mostCorners = 1'000'000;

    Color _background;
    std::vector<Stroke> _strokes;  // those behind the count are kept for their memory
    size_t _count = 0, _corners = 0;
};
