#pragma once

#include <vector>

#include "engine/drawing/CanvasTarget.h"

// A box as it lies on the screen, and how a texture is laid on it.
class CanvasSheet {
public:
    // One direction of the sheet: to the right or downwards.
    class Side {
    public:
        Side() = default;
        Side(float pixels, float texels, float scale, bool isOnGrid);

        // Both ends, in design units, keep their size, and the middle is stretched. `size` is the whole picture's.
        void Slice(float low, float high, float size);
        void Tile(float size);
        void Crop(float from, float to);  // shares of the whole
        void Mirror();
        // Keeps the clear pixels round the texture out of upright pictures, and lets them smooth the rim of others.
        void Finish();

    private:
        friend class CanvasSheet;
        // A stretch of the side in pixels, and the stretch of the texture that shows there.
        struct Piece {
            float Texel(float pixel) const { return Mix(texelFrom, texelTo, (pixel - from) / (to - from)); }

            float from, to, texelFrom, texelTo;
        };

        float _pixels = 0, _texels = 0, _scale = 1;
        bool _isOnGrid = false;
        std::vector<Piece> _pieces;
    };

    // `view` leads from the units of the box to pixels. An upright sheet moves to whole pixels, unless it glides.
    CanvasSheet(const Affine& view, const Rect& box, Vec2 texture, bool isGliding);

    Side across, down;

    // Everything that the sides hold.
    void AddTo(CanvasMesh& mesh, Color color) const;
    // What a clock's hand passes in so many turns, from the top.
    void AddSweepTo(CanvasMesh& mesh, Color color, float turns, bool isClockwise) const;

private:
    CanvasMesh::Corner At(Vec2 pixel, Vec2 texel, Color color) const;

    bool _isOnGrid;
    Vec2 _corner, _right, _down;  // the upper left corner, and the ways one pixel long
};
