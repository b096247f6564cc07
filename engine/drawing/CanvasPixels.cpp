#include "engine/drawing/CanvasPixels.h"

#include <SDL.h>

#include <bit>

#include "engine/drawing/Texture.h"

namespace {

// The four parts of a pixel side by side, so that each operation does all of them.
using Bytes = uint8_t __attribute__((vector_size(4)));
using Parts = uint16_t __attribute__((vector_size(8)));
using Floats = float __attribute__((vector_size(16)));

Parts Split(uint32_t pixel) {
    return __builtin_convertvector(std::bit_cast<Bytes>(pixel), Parts);
}
uint32_t Join(Parts parts) {
    return std::bit_cast<uint32_t>(__builtin_convertvector(parts, Bytes));
}
Floats Split(Color color) {
    return Floats{color.b, color.g, color.r, color.a};
}
// From 0 to 1 into 0 to 256.
Parts Weights(Floats color) {
    return __builtin_convertvector(color * 256.0f + 0.5f, Parts);
}
Parts Times(Parts parts, Parts weights) {
    return (parts * weights + 128) >> 8;
}
Parts Mixed(Parts a, Parts b, uint16_t weight) {
    return (a * uint16_t(256 - weight) + b * weight + 128) >> 8;
}

void Blend(uint32_t& under, Parts over) {
    uint16_t alpha = over[3];
    if (alpha == 255)
        under = Join(over);
    else if (alpha > 0)
        under = Join(over + Times(Split(under), Parts{} + uint16_t(256 - alpha - (alpha >> 7))));
}

// A place on a texture in 65536ths of a pixel.
struct Place {
    explicit Place(Vec2 texel) : x(int(texel.x * 65536)), y(int(texel.y * 65536)) {}
    void operator+=(Place o) { x += o.x, y += o.y; }

    int x, y;
};

// The mixture of the four pixels around a place.
Parts Sample(const uint32_t* pixels, int stride, Place at) {
    const uint32_t* upper = pixels + (at.y >> 16) * stride + (at.x >> 16);
    const uint32_t* lower = upper + stride;
    if (!(upper[0] | upper[1] | lower[0] | lower[1])) return Parts{};

    uint16_t right = at.x >> 8 & 255, down = at.y >> 8 & 255;
    return Mixed(Mixed(Split(upper[0]), Split(upper[1]), right), Mixed(Split(lower[0]), Split(lower[1]), right), down);
}

// What a triangle is painted with: pixels of the texture and colours that run evenly from corner to corner.
class Brush {
public:
    using Corner = CanvasMesh::Corner;

    Brush(const Texture* texture, const Corner& a, const Corner& b, const Corner& c);

    bool IsEmpty() const { return !(std::abs(_area) > 1e-4f); }
    // Paints one row; `middle` is that of its first pixel.
    void Paint(std::span<uint32_t> row, Vec2 middle) const;

private:
    // How much a value changes from one pixel to the next.
    template <class T>
    T Rightwards(T a, T b, T c) const {
        return ((b - a) * _ac.y - (c - a) * _ab.y) / _area;
    }
    template <class T>
    T Downwards(T a, T b, T c) const {
        return ((c - a) * _ab.x - (b - a) * _ac.x) / _area;
    }
    bool IsPixelForPixel() const;
    template <class Source>
    void Paint(std::span<uint32_t> row, Vec2 way, Source source) const;

    const Texture* _texture;
    Corner _start;
    Vec2 _ab, _ac;
    float _area;
    Vec2 _texelRight, _texelDown;
    Floats _colorRight{}, _colorDown{};
    bool _isEven, _isWhite, _isExact;
};

Brush::Brush(const Texture* texture, const Corner& a, const Corner& b, const Corner& c)
    : _texture(texture),
      _start(a),
      _ab(b.pixel - a.pixel),
      _ac(c.pixel - a.pixel),
      _area(_ab.x * _ac.y - _ab.y * _ac.x) {
    if (IsEmpty()) return;
    _texelRight = Rightwards(a.texel, b.texel, c.texel);
    _texelDown = Downwards(a.texel, b.texel, c.texel);
    _isEven = a.color == b.color && b.color == c.color;
    _isWhite = _isEven && a.color == Color{};
    _isExact = texture && IsPixelForPixel();
    if (_isEven) return;
    _colorRight = Rightwards(Split(a.color), Split(b.color), Split(c.color));
    _colorDown = Downwards(Split(a.color), Split(b.color), Split(c.color));
}

bool Brush::IsPixelForPixel() const {
    auto isZero = [](float value) { return std::abs(value) < 1e-5f; };
    auto isWhole = [](float value) { return std::abs(value - std::round(value)) < 1 / 128.0f; };
    Vec2 shift = _start.texel - _start.pixel;
    return isZero(_texelRight.x - 1) && isZero(_texelRight.y) && isZero(_texelDown.x) && isZero(_texelDown.y - 1) &&
           isWhole(shift.x) && isWhole(shift.y);
}

void Brush::Paint(std::span<uint32_t> row, Vec2 middle) const {
    Vec2 way = middle - _start.pixel;
    if (!_texture) return Paint(row, way, [] { return Parts{} + uint16_t(255); });

    Vec2 texel = _start.texel + _texelRight * way.x + _texelDown * way.y;
    if (_isExact) {
        const uint32_t* source = _texture->Row(int(std::floor(texel.y))) + int(std::floor(texel.x));
        return Paint(row, way, [&] { return Split(*source++); });
    }

    // Rounding may lead a thin triangle off its texture.
    Vec2 last = texel + _texelRight * float(row.size() - 1), half{0.5f, 0.5f};
    Rect known{-half, _texture->Size() + half};
    Place at(Mix(known.min, known.max, 0.5f) - half), step(_texelRight);
    if (known.Contains(texel) && known.Contains(last))
        at = Place(texel - half);
    else
        step = Place({});
    Paint(row, way, [&, pixels = _texture->Row(0), stride = _texture->Stride()] {
        Parts parts = Sample(pixels, stride, at);
        at += step;
        return parts;
    });
}

template <class Source>
void Brush::Paint(std::span<uint32_t> row, Vec2 way, Source source) const {
    if (_isWhite) {
        for (uint32_t& pixel : row) Blend(pixel, source());
    } else if (_isEven) {
        Parts tint = Weights(Split(_start.color));
        for (uint32_t& pixel : row) Blend(pixel, Times(source(), tint));
    } else {
        Floats color = Split(_start.color) + _colorRight * way.x + _colorDown * way.y;
        for (uint32_t& pixel : row) {
            Blend(pixel, Times(source(), Weights(color)));
            color += _colorRight;
        }
    }
}

// One side of a triangle, downwards: two triangles that share a side find the same pixels on it.
struct Side {
    Side(Vec2 a, Vec2 b) : from(a.y < b.y ? a : b), to(a.y < b.y ? b : a), slope((to.x - from.x) / (to.y - from.y)) {}

    Vec2 from, to;
    float slope;
};

}  // namespace

CanvasPixels::CanvasPixels(int width, int height) {
    Resize(width, height);
}

CanvasPixels::CanvasPixels(SDL_Window& window) : _window(&window) {
    Clear({});
}

void CanvasPixels::Resize(int width, int height) {
    _width = width, _height = height;
    _pixels.assign(size_t(width) * height, 0);
    SetClip({{}, Size()});
}

void CanvasPixels::Clear(Color color) {
    if (_window) {
        int width, height;
        SDL_GetWindowSize(_window, &width, &height);
        if (Size() != Vec2{float(width), float(height)}) Resize(width, height);
    }
    std::fill(_pixels.begin(), _pixels.end(), Join(Weights(Split(color) * (255 / 256.0f))));
}

void CanvasPixels::SetClip(const Rect& pixels) {
    _left = int(pixels.min.x), _right = int(pixels.max.x);
    _top = int(pixels.min.y), _bottom = int(pixels.max.y);
}

void CanvasPixels::Draw(const Texture* texture, const CanvasMesh& mesh) {
    const auto& [corners, order] = mesh;
    for (size_t i = 0; i + 2 < order.size(); i += 3)
        Fill(texture, corners[order[i]], corners[order[i + 1]], corners[order[i + 2]]);
}

void CanvasPixels::Fill(const Texture* texture, const CanvasMesh::Corner& a, const CanvasMesh::Corner& b,
                        const CanvasMesh::Corner& c) {
    Brush brush(texture, a, b, c);
    if (brush.IsEmpty()) return;

    // The first pixel whose middle lies at or behind an edge.
    auto pixel = [](float edge, int from, int to) {
        return int(std::clamp(std::ceil(edge - 0.5f), float(from), float(std::max(from, to))));
    };
    Side sides[] = {{a.pixel, b.pixel}, {b.pixel, c.pixel}, {c.pixel, a.pixel}};
    auto [upper, lower] = std::minmax({a.pixel.y, b.pixel.y, c.pixel.y});
    for (int y = pixel(upper, _top, _bottom), end = pixel(lower, _top, _bottom); y < end; ++y) {
        float middle = y + 0.5f, left = INFINITY, right = -INFINITY;
        for (const Side& side : sides) {
            if (middle < side.from.y || middle >= side.to.y) continue;
            float x = side.from.x + (middle - side.from.y) * side.slope;
            left = std::min(left, x), right = std::max(right, x);
        }
        int first = pixel(left, _left, _right), last = pixel(right, _left, _right);
        if (first < last)
            brush.Paint({&_pixels[size_t(y) * _width + first], size_t(last - first)}, {first + 0.5f, middle});
    }
}

void CanvasPixels::Present() {
    if (!_window) return;
    if (auto* surface = SDL_GetWindowSurface(_window)) Read(*surface);
    SDL_UpdateWindowSurface(_window);
}

void CanvasPixels::Read(SDL_Surface& surface) {
    SDL_ConvertPixels(std::min(_width, surface.w), std::min(_height, surface.h), SDL_PIXELFORMAT_ARGB8888,
                      _pixels.data(), _width * int(sizeof(uint32_t)), surface.format->format, surface.pixels,
                      surface.pitch);
}
