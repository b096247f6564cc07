#pragma once

#include <memory>
#include <vector>

#include "engine/drawing/CanvasTarget.h"

struct SDL_Renderer;
struct SDL_Vertex;
struct SDL_Window;

// Draws into a window by its graphics card.
class CanvasRenderer : public CanvasTarget {
public:
    // None when the machine has no such card, or one that takes only small textures. One that is only emulated costs
    // several times what drawing by hand does.
    static std::unique_ptr<CanvasRenderer> Make(SDL_Window& window);

    explicit CanvasRenderer(std::shared_ptr<SDL_Renderer> renderer);
    ~CanvasRenderer() override;

    Vec2 Size() const override;
    void Resize(int, int) override {}  // it follows its window
    void Show(const CanvasFrame& frame) override;
    void ForgetLastFrame() override { _shown.reset(); }
    void Read(const CanvasFrame& frame, SDL_Surface& surface) override;

private:
    void Draw(const CanvasFrame& frame);
    void Draw(const CanvasFrame::Stroke& stroke);

    std::shared_ptr<SDL_Renderer> _renderer;
    std::vector<SDL_Vertex> _vertices;
    std::optional<uint64_t> _shown;  // the hash of the last frame
};
