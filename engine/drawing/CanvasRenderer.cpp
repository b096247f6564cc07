#include "engine/drawing/CanvasRenderer.h"

#include <SDL.h>

#include "engine/drawing/SdlColor.h"
#include "engine/drawing/Texture.h"

namespace {

// Colours that are multiplied by their alpha already.
SDL_BlendMode Blend() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

}  // namespace

std::unique_ptr<CanvasRenderer> CanvasRenderer::Make(SDL_Window& window) {
    std::shared_ptr<SDL_Renderer> renderer(
        SDL_CreateRenderer(&window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC), [](SDL_Renderer* gone) {
            if (gone) SDL_DestroyRenderer(gone);
        });
    if (!renderer || SDL_SetRenderDrawBlendMode(renderer.get(), Blend()) < 0) return nullptr;
    return std::make_unique<CanvasRenderer>(renderer);
}

CanvasRenderer::CanvasRenderer(std::shared_ptr<SDL_Renderer> renderer) : _renderer(std::move(renderer)) {}
CanvasRenderer::~CanvasRenderer() = default;

Vec2 CanvasRenderer::Size() const {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer.get(), &width, &height);
    return {float(width), float(height)};
}

void CanvasRenderer::Clear(Color color) {
    auto [r, g, b, a] = ToSdl(color);
    SDL_SetRenderDrawColor(_renderer.get(), r, g, b, a);
    SDL_RenderClear(_renderer.get());
}

void CanvasRenderer::SetClip(const Rect& pixels) {
    SDL_Rect rect{int(pixels.min.x), int(pixels.min.y), int(pixels.Size().x), int(pixels.Size().y)};
    SDL_RenderSetClipRect(_renderer.get(), &rect);
}

void CanvasRenderer::Draw(const Texture* texture, const CanvasMesh& mesh) {
    SDL_Texture* uploaded = nullptr;
    Vec2 texel;
    if (texture) {
        uploaded = &texture->Uploaded(_renderer);
        SDL_SetTextureBlendMode(uploaded, Blend());
        texel = {1.0f / texture->Stride(), 1.0f / (texture->Height() + 2 * Texture::Margin)};
    }

    _vertices.clear();
    for (const auto& [pixel, at, color] : mesh.corners) {
        Vec2 uv{(at.x + Texture::Margin) * texel.x, (at.y + Texture::Margin) * texel.y};
        _vertices.push_back({{pixel.x, pixel.y}, ToSdl(color), {uv.x, uv.y}});
    }
    SDL_RenderGeometry(_renderer.get(), uploaded, _vertices.data(), int(_vertices.size()), mesh.order.data(),
                       int(mesh.order.size()));
}

void CanvasRenderer::Present() {
    SDL_RenderPresent(_renderer.get());
}

void CanvasRenderer::Read(SDL_Surface& surface) {
    SDL_RenderReadPixels(_renderer.get(), nullptr, surface.format->format, surface.pixels, surface.pitch);
}
