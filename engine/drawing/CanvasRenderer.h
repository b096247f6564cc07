#pragma once

#include <memory>
#include <vector>

#include "engine/drawing/CanvasTarget.h"

struct SDL_Renderer;
struct SDL_Vertex;
struct SDL_Window;

// Draws into a window with the graphics card.
class CanvasRenderer : public CanvasTarget {
public:
    // Returns null if the machine has no graphics card, or one that takes only small textures. Also returns null for an
    // emulated card, which is several times slower than CanvasPixels.
    static std::unique_ptr<CanvasRenderer> Make(SDL_Window& window);

    explicit CanvasRenderer(std::shared_ptr<SDL_Renderer> renderer);
    ~CanvasRenderer() override;

    Vec2 Size() const override;
    void Resize(int, int) override {}  // the renderer follows its window
    void Show(const CanvasFrame& frame) override;
    void ForgetLastFrame() override { _shown.reset(); }
    void Read(const CanvasFrame& frame, SDL_Surface& surface) override;

private:
    void Draw(const CanvasFrame& frame);
    void Draw(const CanvasFrame::DrawCall& drawCall);

    std::shared_ptr<SDL_Renderer> _renderer;
    std::vector<SDL_Vertex> _vertices;
    std::optional<uint64_t> _shown;  // the hash of the last frame
};
