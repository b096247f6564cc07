#pragma once

#include <list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"

class Texture;
struct SDL_Surface;

// Art that can be shown at any size. It is rasterised when it is drawn, at the size in pixels that it is drawn at.
//
// Nine-slice borders are written on the root element of an SVG file, in its own units, in the order left, top, right
// and bottom:  <svg width="64" height="70" data-border="16 16 16 22">
// How far shadow and lip hang out of the face that a widget's size means, in the same way:  data-pad="4 2 4 10"
// The point by which a part of a figure hangs on its bone:  data-joint="12 40"
class Picture {
public:
    struct Border {
        float left = 0, top = 0, right = 0, bottom = 0;
    };

    // Takes the bytes of an SVG, PNG or JPEG file. For any other bytes a stand-in is shown, and the log names the path.
    Picture(std::string bytes, const std::string& path);
    Picture();  // the stand-in
    ~Picture();
    Picture(const Picture&) = delete;
    Picture& operator=(const Picture&) = delete;

    // Whether it is a PNG or JPEG file whose head names sides of no more pixels. A few kilobytes can stand for
    // gigabytes, or for an hour's work.
    static bool IsBitmap(std::string_view bytes, unsigned mostPixels);

    bool IsStandIn() const { return _isStandIn; }
    Vec2 Size() const { return _size; }  // in design units
    const Border& Slices() const { return _border; }
    bool HasSlices() const { return _border.left + _border.top + _border.right + _border.bottom > 0; }
    Vec2 FaceSize() const { return _size - Vec2{_pad.left + _pad.right, _pad.top + _pad.bottom}; }
    Rect Spread(const Rect& face) const;  // the box to draw in, so that the face fills this one
    Rect JointBox() const;                // the box to draw in, seen from the joint: from the middle when it has none

    // The picture as a PNG file, whatever it came as.
    std::string Png(float scale = 1) const;

    // The pixels for a scale in pixels per unit; good until the next call. `plain` is the scale that most things have,
    // the window's own. Another scale that is new may be about to change again, so it gets a raster up to a quarter
    // bigger, or a trifle smaller where somebody watches, that serves the next frames too, and its own when it rests.
    const Texture& Raster(float scale, float plain) const;

    // For frames that somebody watches: a picture that is asked for at a new scale is drawn from the nearest raster
    // that it has, and a large new one from a rough raster, until the right one has been made beside the frames.
    static void RasteriseInBackground(bool isInBackground);
    static bool IsAnyOnItsWay();  // of those rasters
    static void NextFrame();

private:
    struct Cached;
    struct Cache;
    // Sizes count the pixels of the longer side.
    struct Asked {
        int size;
        unsigned first, last;  // frames
    };
    using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

    void ShowStandIn();
    bool ReadVector();
    bool ReadBitmap();
    bool Rests(int size) const;

    // All that it takes to make a raster, also on another thread and after the picture's end.
    struct Source {
        Surface Load(int size) const;
        Texture Rasterise(int size) const;

        std::string bytes;
        bool isVector = false;
        const Picture* owner = nullptr;  // for the thread that draws
    };

    std::shared_ptr<Source> _source = std::make_shared<Source>();
    bool _isStandIn = false;
    Vec2 _size;
    Border _border, _pad;
    Vec2 _joint;  // from the upper left corner, y down
    mutable std::vector<Asked> _asked;
    mutable std::vector<std::list<Cached>::iterator> _cached;
};
