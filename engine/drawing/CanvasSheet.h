#pragma once

#include <vector>

#include "engine/drawing/CanvasTarget.h"

// A box on the screen, and how a texture is mapped onto it.
class CanvasSheet {
public:
    // One axis of the sheet: to the right or downwards.
    class Side {
    public:
        Side() = default;
        Side(float pixels, float texels, float scale, bool isOnGrid);

        // Keeps the size of both ends, given in design units, and stretches the middle. `size` is the length of the
        // whole picture.
        void Slice(float low, float high, float size);
        void Tile(float size);
        void Crop(float from, float to);  // as fractions of the whole
        void Mirror();
        // To be called last. If the sheet lies on whole pixels, leaves out the transparent margin around the texture.
        // Otherwise includes the margin, to smooth the edges.
        void Finish();

    private:
        friend class CanvasSheet;
        // A section of the axis in pixels, and the section of the texture that it shows.
        struct Piece {
            float Texel(float pixel) const { return Mix(texelFrom, texelTo, (pixel - from) / (to - from)); }

            float from, to, texelFrom, texelTo;
        };

        float _pixels = 0, _texels = 0, _scale = 1;
        bool _isOnGrid = false;
        std::vector<Piece> _pieces;
    };

    // `view` converts the box's units to pixels. A sheet that isn't rotated is moved to whole pixels, unless
    // `isGliding`.
    CanvasSheet(const Affine& view, const Rect& box, Vec2 texture, bool isGliding);

    Side across, down;

    // Adds the triangles of the whole sheet.
    void AddTo(CanvasMesh& mesh, Color color) const;
    // Adds only the part that the hand of a clock sweeps over in this many turns, starting at the top.
    void AddSweepTo(CanvasMesh& mesh, Color color, float turns, bool isClockwise) const;

private:
    CanvasMesh::Corner At(Vec2 pixel, Vec2 texel, Color color) const;

    bool _isOnGrid;
    Vec2 _corner, _right, _down;  // the upper left corner, and both axes, each one pixel long
};
