#include "engine/drawing/CanvasPixels.h"

#include <SDL.h>

#include <atomic>
#include <thread>
#include <utility>

#include "engine/drawing/PixelTriangle.h"
#include "engine/drawing/SdlColor.h"

namespace {

constexpr int tileWidth = 48, tileHeight = 32;
// An additional thread is worth starting only if it has at least `pixelsPerThread` pixels to paint.
constexpr int pixelsPerThread = 100'000, maxThreads = 4;

int TilesIn(int pixels, int tile) {
    return (pixels + tile - 1) / tile;
}

void Paint(const CanvasFrame& frame, const PixelArea& area) {
    auto [r, g, b, a] = ToSdl(frame.Background());
    for (int y = area.top; y < area.bottom; ++y)
        std::fill_n(area.sheet + size_t(y) * area.stride + area.left, area.right - area.left,
                    uint32_t(a) << 24 | r << 16 | g << 8 | b);

    const Rect box{{float(area.left), float(area.top)}, {float(area.right), float(area.bottom)}};
    for (auto& drawCall : frame.DrawCalls()) {
        if (!drawCall.bounds.Overlaps(box)) continue;
        const Rect clip = drawCall.clip.Intersection(box);
        const PixelArea clipped{area.sheet,      area.stride,     int(clip.min.x),
                                int(clip.min.y), int(clip.max.x), int(clip.max.y)};
        const Texture* texture = drawCall.texture ? &*drawCall.texture : nullptr;
        const auto& [corners, indices] = drawCall.mesh;
        for (size_t i = 0; i + 2 < indices.size(); i += 3)
            PaintTriangle(clipped, texture, corners[indices[i]], corners[indices[i + 1]], corners[indices[i + 2]]);
    }
}

void Paint(const CanvasFrame& frame, const std::vector<PixelArea>& areas) {
    int pixels = 0;
    for (auto& area : areas) pixels += (area.right - area.left) * (area.bottom - area.top);
    const int threads = std::min({pixels / pixelsPerThread, maxThreads, int(std::thread::hardware_concurrency())});

    std::atomic<size_t> next = 0;
    auto paintSome = [&] {
        for (size_t i; (i = next++) < areas.size();) Paint(frame, areas[i]);
    };
    std::vector<std::jthread> others;
    try {
        for (int i = 1; i < threads; ++i) others.emplace_back(paintSome);
    } catch (const std::system_error&) {
        // No more threads are available, so the existing ones paint everything.
    }
    paintSome();
}

}  // namespace

CanvasPixels::CanvasPixels(int width, int height) {
    Resize(width, height);
}

CanvasPixels::CanvasPixels(SDL_Window& window) : _window(&window) {
    // Without a surface the game would carry on unseen.
    if (!SDL_GetWindowSurface(_window)) throw std::runtime_error("the window cannot be drawn without OpenGL");
}

// On a high-DPI screen a window has more pixels than its size says, but its surface has the right size.
Vec2 CanvasPixels::Size() const {
    const SDL_Surface* surface = _window ? SDL_GetWindowSurface(_window) : nullptr;
    return surface ? Vec2{float(surface->w), float(surface->h)} : Vec2{float(_width), float(_height)};
}

void CanvasPixels::Resize(int width, int height) {
    _width = width, _height = height;
    _pixels.assign(size_t(width) * height, 0);
    ForgetLastFrame();
}

std::vector<uint64_t> CanvasPixels::TilesOf(const CanvasFrame& frame) const {
    const int columns = TilesIn(_width, tileWidth), rows = TilesIn(_height, tileHeight);
    std::vector<uint64_t> tiles(size_t(columns) * rows, frame.EmptyHash());
    for (auto& drawCall : frame.DrawCalls()) {
        const auto [min, max] = drawCall.bounds;
        for (int row = int(min.y) / tileHeight; row <= std::min(int(max.y) / tileHeight, rows - 1); ++row)
            for (int column = int(min.x) / tileWidth; column <= std::min(int(max.x) / tileWidth, columns - 1);
                 ++column) {
                uint64_t& tile = tiles[size_t(row) * columns + column];
                tile = CanvasFrame::Mixed(tile, drawCall.hash);
            }
    }
    return tiles;
}

// Returns the areas that differ from the last frame. Neighbouring tiles of a row form one area.
std::vector<PixelArea> CanvasPixels::TakeChanges(const CanvasFrame& frame) {
    if (Vec2 size = Size(); size != Vec2{float(_width), float(_height)}) Resize(int(size.x), int(size.y));
    const auto before = std::exchange(_tiles, TilesOf(frame));
    const int columns = TilesIn(_width, tileWidth);

    std::vector<PixelArea> areas;
    for (int i = 0; i < std::ssize(_tiles); ++i) {
        if (!before.empty() && before[i] == _tiles[i]) continue;
        const int left = i % columns * tileWidth, top = i / columns * tileHeight;
        if (areas.empty() || areas.back().top != top || areas.back().right != left)
            areas.push_back({_pixels.data(), _width, left, top, left, std::min(top + tileHeight, _height)});
        areas.back().right = std::min(left + tileWidth, _width);
    }
    return areas;
}

void CanvasPixels::Show(const CanvasFrame& frame) {
    const auto areas = TakeChanges(frame);
    Paint(frame, areas);
    SDL_Surface* surface = _window && !areas.empty() ? SDL_GetWindowSurface(_window) : nullptr;
    if (!surface) return;

    std::vector<SDL_Rect> rects;
    for (auto& area : areas) {
        Copy(area, *surface);
        rects.push_back({area.left, area.top, area.right - area.left, area.bottom - area.top});
    }
    SDL_UpdateWindowSurfaceRects(_window, rects.data(), int(rects.size()));
}

void CanvasPixels::Read(const CanvasFrame& frame, SDL_Surface& surface) {
    Show(frame);
    Copy({_pixels.data(), _width, 0, 0, _width, _height}, surface);
}

void CanvasPixels::Copy(const PixelArea& area, SDL_Surface& surface) const {
    const int width = std::min(area.right, surface.w) - area.left, height = std::min(area.bottom, surface.h) - area.top;
    if (width <= 0 || height <= 0) return;
    const int bytes = surface.format->BytesPerPixel;
    char* to = static_cast<char*>(surface.pixels) + area.top * surface.pitch + area.left * bytes;
    // All pixels are opaque, so pass them as RGB888, which has no alpha. A window's surface usually has the same
    // format, and SDL then just copies the bytes. Pass one row at a time: given several, SDL 3 also copies the bytes
    // between the rows, and as many after the last one.
    for (int y = area.top; y < area.top + height; ++y, to += surface.pitch)
        SDL_ConvertPixels(width, 1, SDL_PIXELFORMAT_RGB888, &_pixels[size_t(y) * _width + area.left],
                          width * int(sizeof(uint32_t)), surface.format->format, to, width * bytes);
}
