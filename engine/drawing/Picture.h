#pragma once

#include <list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"

class Texture;
struct SDL_Surface;

// A picture that can be shown at any size. It's rasterised when it's drawn, at the size that it has on the screen.
//
// The root element of an SVG file can have these attributes, in the file's own units:
//     data-border="16 16 16 22"  the nine-slice borders: left, top, right and bottom
//     data-pad="4 2 4 10"        how far shadow and lip extend beyond the face, in the same order
//     data-joint="12 40"         the point at which a part of a figure is attached to its bone
// The face is the part of the picture that fills a widget's size.
class Picture {
public:
    struct Border {
        float left = 0, top = 0, right = 0, bottom = 0;
    };

    // Takes the bytes of an SVG, PNG or JPEG file. If they can't be shown, logs `path` and shows a stand-in.
    Picture(std::string bytes, const std::string& path);
    Picture();  // the stand-in itself, for example for a missing figure
    ~Picture();
    Picture(const Picture&) = delete;
    Picture& operator=(const Picture&) = delete;

    // Returns whether this is a PNG or JPEG file that is safe to decode, with at most `maxPixels` for each side in its
    // header. Check this before decoding a file from outside: a few kilobytes can decode to gigabytes, or take an hour.
    static bool IsBitmap(std::string_view bytes, unsigned maxPixels);

    bool IsStandIn() const { return _isStandIn; }
    Vec2 Size() const { return _size; }  // in design units
    const Border& Slices() const { return _border; }
    bool HasSlices() const { return _border.left + _border.top + _border.right + _border.bottom > 0; }
    Vec2 FaceSize() const { return _size - Vec2{_pad.left + _pad.right, _pad.top + _pad.bottom}; }
    Rect Spread(const Rect& face) const;  // the box to draw in, so that the picture's face fills `face`
    Rect JointBox() const;                // the box to draw in, relative to the joint or, without one, to the centre

    // Returns the picture as a PNG file, whatever its original format.
    std::string Png(float scale = 1) const;

    // Returns the picture rasterised for `scale`, in pixels per unit. The result is valid until the next call. `plain`
    // is the window's own scale, at which most pictures are drawn. Any other new `scale` may belong to an animation
    // that goes on changing it. Until the scale settles, the result is a raster that also serves the next frames: up to
    // a quarter larger or, in a window, slightly smaller.
    const Texture& Raster(float scale, float plain) const;

    // For frames in a window: makes rasters on background threads. Until the right one is ready, a picture at a new
    // scale is drawn from its nearest raster, and a large new picture from a rough one.
    static void RasteriseInBackground(bool isInBackground);
    static bool IsRasterising();  // whether any raster is still being made
    static void NextFrame();

private:
    struct Cached;
    struct Cache;
    // A size at which recent frames needed the picture. All sizes here are lengths of the longer side in pixels.
    struct Asked {
        int size;
        unsigned first, last;  // the first and the last frame that needed it
    };
    using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

    void ShowStandIn();
    bool ReadVector();
    bool ReadBitmap();
    bool HasSettled(int size) const;

    // Everything needed to make a raster, even on another thread and after the picture has been destroyed.
    struct Source {
        Surface Load(int size) const;
        Texture Rasterise(int size) const;

        std::string bytes;
        bool isVector = false;
        const Picture* owner = nullptr;  // only for the drawing thread; null when the picture is gone
    };

    std::shared_ptr<Source> _source = std::make_shared<Source>();
    bool _isStandIn = false;
    Vec2 _size;
    Border _border, _pad;
    Vec2 _joint;  // from the upper left corner, y down
    mutable std::vector<Asked> _asked;
    mutable std::vector<std::list<Cached>::iterator> _cached;
};
