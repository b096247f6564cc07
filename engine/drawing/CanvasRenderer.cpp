#include "engine/drawing/CanvasRenderer.h"

#include <SDL.h>

#include <utility>

#include "engine/drawing/SdlColor.h"
#include "engine/drawing/Texture.h"

namespace {

// Returns the blend mode for colours that are already multiplied by their alpha.
SDL_BlendMode Blend() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

// Returns whether OpenGL is emulated in software. Asks the context that the last renderer has opened, if any.
bool IsEmulated() {
    constexpr unsigned nameOfRenderer = 0x1F01;
    if (!SDL_GL_GetCurrentContext()) return false;
    auto getString = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    const char* name = getString ? getString(nameOfRenderer) : nullptr;
    return name && (strstr(name, "llvmpipe") || strstr(name, "softpipe") || strstr(name, "Software Rasterizer"));
}

// Returns whether there is a real graphics card that supports our largest textures. Without a card, SDL 3 would use its
// software renderer, which doesn't draw everything correctly. With a card that supports only small textures, the first
// large picture would end the game.
bool IsLargeCard(SDL_Renderer& renderer) {
    SDL_RendererInfo info;
    if (SDL_GetRendererInfo(&renderer, &info) < 0 || !(info.flags & SDL_RENDERER_ACCELERATED)) return false;
    const int longest = std::min(info.max_texture_width, info.max_texture_height);
    return longest == 0 || longest >= Texture::maxSide;  // 0 means no limit
}

}  // namespace

std::unique_ptr<CanvasRenderer> CanvasRenderer::Make(SDL_Window& window) {
    std::shared_ptr<SDL_Renderer> renderer(
        SDL_CreateRenderer(&window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC), [](SDL_Renderer* gone) {
            if (gone) SDL_DestroyRenderer(gone);
        });
    if (!renderer || IsEmulated() || !IsLargeCard(*renderer) || SDL_SetRenderDrawBlendMode(renderer.get(), Blend()) < 0)
        return nullptr;
    return std::make_unique<CanvasRenderer>(renderer);
}

CanvasRenderer::CanvasRenderer(std::shared_ptr<SDL_Renderer> renderer) : _renderer(std::move(renderer)) {}
CanvasRenderer::~CanvasRenderer() = default;

Vec2 CanvasRenderer::Size() const {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer.get(), &width, &height);
    return {float(width), float(height)};
}

void CanvasRenderer::Show(const CanvasFrame& frame) {
    const uint64_t hash = frame.Hash();
    if (std::exchange(_shown, hash) == hash) return;
    Draw(frame);
    SDL_RenderPresent(_renderer.get());
}

void CanvasRenderer::Read(const CanvasFrame& frame, SDL_Surface& surface) {
    Draw(frame);
    SDL_RenderReadPixels(_renderer.get(), nullptr, surface.format->format, surface.pixels, surface.pitch);
}

void CanvasRenderer::Draw(const CanvasFrame& frame) {
    auto [r, g, b, a] = ToSdl(frame.Background());
    SDL_SetRenderDrawColor(_renderer.get(), r, g, b, a);
    SDL_RenderClear(_renderer.get());

    Rect clip;
    for (auto& drawCall : frame.DrawCalls()) {
        if (std::exchange(clip, drawCall.clip) != drawCall.clip) {
            SDL_Rect rect{int(clip.min.x), int(clip.min.y), int(clip.Size().x), int(clip.Size().y)};
            SDL_RenderSetClipRect(_renderer.get(), &rect);
        }
        Draw(drawCall);
    }
}

void CanvasRenderer::Draw(const CanvasFrame::DrawCall& drawCall) {
    const auto& texture = drawCall.texture;
    const CanvasMesh& mesh = drawCall.mesh;
    SDL_Texture* uploaded = nullptr;
    Vec2 texel;
    if (texture) {
        uploaded = &texture->Uploaded(_renderer);
        SDL_SetTextureBlendMode(uploaded, Blend());
        texel = {1.0f / texture->Stride(), 1.0f / (texture->Height() + 2 * Texture::margin)};
    }

    _vertices.clear();
    for (const auto& [pixel, at, color] : mesh.corners) {
        Vec2 uv{(at.x + Texture::margin) * texel.x, (at.y + Texture::margin) * texel.y};
        _vertices.push_back({{pixel.x, pixel.y}, ToSdl(color), {uv.x, uv.y}});
    }
    SDL_RenderGeometry(_renderer.get(), uploaded, _vertices.data(), int(_vertices.size()), mesh.indices.data(),
                       int(mesh.indices.size()));
}
