#include "engine/drawing/Texture.h"

#include <SDL.h>

#include <atomic>
#include <cstdlib>
#include <new>

// A renderer destroys its textures along with itself, so the texture is only destroyed here if the renderer still
// exists.
struct Texture::Upload {
    ~Upload() {
        if (!renderer.expired()) SDL_DestroyTexture(texture);
    }

    std::weak_ptr<SDL_Renderer> renderer;
    SDL_Texture* texture = nullptr;
};

namespace {

constexpr size_t maxBytes = 1 << 30;

std::atomic<uint64_t> lastSerial = 0;
std::atomic<size_t> bytesOfAll = 0;

std::shared_ptr<uint32_t[]> ClearPixels(size_t bytes) {
    // calloc gets cleared memory from the system, which saves writing to all of it first.
    auto* pixels = static_cast<uint32_t*>(std::calloc(1, bytes));
    if (!pixels) throw std::bad_alloc();
    bytesOfAll += bytes;
    return {pixels, [bytes](uint32_t* gone) {
                bytesOfAll -= bytes;
                std::free(gone);
            }};
}

// Multiplies the colours by alpha, so that an invisible pixel doesn't affect the mixture with its neighbours.
uint32_t Premultiplied(uint32_t pixel) {
    uint32_t alpha = pixel >> 24;
    if (alpha == 255) return pixel;
    auto times = [&](int shift) { return ((pixel >> shift & 255) * alpha + 127) / 255 << shift; };
    return alpha << 24 | times(16) | times(8) | times(0);
}

}  // namespace

Texture::Texture(int width, int height)
    : _width(width),
      _height(height),
      _serial(++lastSerial),
      _pixels(ClearPixels(Bytes())),
      _upload(std::make_shared<Upload>()) {}

Texture::Texture(SDL_Surface& surface) : Texture(surface.w, surface.h) {
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> copy(
        SDL_ConvertSurfaceFormat(&surface, SDL_PIXELFORMAT_ARGB8888, 0), SDL_FreeSurface);
    if (!copy) throw std::runtime_error(SDL_GetError());

    for (int y = 0; y < _height; ++y) {
        auto* from = reinterpret_cast<const uint32_t*>(static_cast<const char*>(copy->pixels) + y * copy->pitch);
        std::transform(from, from + _width, Row(y), Premultiplied);
    }
}

bool Texture::IsMemoryScarce() {
    return bytesOfAll > maxBytes;
}

Texture Texture::Halved() const {
    Texture half((_width + 1) / 2, (_height + 1) / 2);
    for (int y = 0; y < half._height; ++y) {
        const uint32_t *upper = Row(2 * y), *lower = Row(2 * y + 1);
        for (int x = 0; x < half._width; ++x) {
            uint32_t mixed = 0;
            for (int shift : {0, 8, 16, 24}) {
                uint32_t sum = 2;
                for (uint32_t pixel : {upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1]})
                    sum += pixel >> shift & 255;
                mixed |= sum / 4 << shift;
            }
            half.Row(y)[x] = mixed;
        }
    }
    return half;
}

SDL_Texture& Texture::Uploaded(const std::shared_ptr<SDL_Renderer>& renderer) const {
    if (_upload->renderer.lock() == renderer) return *_upload->texture;

    auto* texture = SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, Stride(),
                                      _height + 2 * margin);
    if (!texture) throw std::runtime_error(SDL_GetError());
    _upload->renderer = renderer;
    _upload->texture = texture;
    SDL_UpdateTexture(texture, nullptr, _pixels.get(), Stride() * int(sizeof(uint32_t)));
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return *texture;
}
