#pragma once

#include <cstdint>
#include <vector>

#include "engine/drawing/CanvasTarget.h"

struct SDL_Window;

// Draws by hand into memory, for frames off screen and for windows without a graphics card. The library's own drawing
// in memory takes the nearest pixel and whole positions, which frays everything that is turned.
class CanvasPixels : public CanvasTarget {
public:
    CanvasPixels(int width, int height);
    explicit CanvasPixels(SDL_Window& window);

    Vec2 Size() const override { return {float(_width), float(_height)}; }
    void Resize(int width, int height) override;
    void Clear(Color color) override;
    void SetClip(const Rect& pixels) override;
    void Draw(const Texture* texture, const CanvasMesh& mesh) override;
    void Present() override;
    void Read(SDL_Surface& surface) override;

private:
    void Fill(const Texture* texture, const CanvasMesh::Corner& a, const CanvasMesh::Corner& b,
              const CanvasMesh::Corner& c);

    SDL_Window* _window = nullptr;
    int _width = 0, _height = 0;
    std::vector<uint32_t> _pixels;                     // 0xAARRGGBB, multiplied by alpha
    int _left = 0, _top = 0, _right = 0, _bottom = 0;  // of the clip
};
