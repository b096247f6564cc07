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
    // None when the machine has no such card.
    static std::unique_ptr<CanvasRenderer> Make(SDL_Window& window);

    explicit CanvasRenderer(std::shared_ptr<SDL_Renderer> renderer);
    ~CanvasRenderer() override;

    Vec2 Size() const override;
    void Resize(int, int) override {}  // it follows its window
    void Clear(Color color) override;
    void SetClip(const Rect& pixels) override;
    void Draw(const Texture* texture, const CanvasMesh& mesh) override;
    void Present() override;
    void Read(SDL_Surface& surface) override;

private:
    std::shared_ptr<SDL_Renderer> _renderer;
    std::vector<SDL_Vertex> _vertices;
};
