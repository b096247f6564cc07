#include "engine/drawing/PixelTriangle.h"

#include "engine/drawing/PixelRow.h"

namespace {

using Corner = CanvasMesh::Corner;

constexpr float Color::* colorParts[] = {&Color::r, &Color::g, &Color::b, &Color::a};

PixelRow::Position PositionOf(Vec2 texel) {
    return {int(texel.x * 65536), int(texel.y * 65536)};
}

// Paints a triangle with pixels of a texture, and with colours that change evenly between its corners.
class Brush {
public:
    Brush(const Texture* texture, const Corner& a, const Corner& b, const Corner& c);

    bool IsEmpty() const { return !(std::abs(_area) > 1e-4f); }
    // Paints one row of pixels; `middle` is the centre of the first one.
    void Paint(std::span<uint32_t> pixels, Vec2 middle) const;

private:
    // Rightwards and Downwards return how much a value changes from one pixel to the next, given its values at the
    // three corners.
    template <class T>
    T Rightwards(T a, T b, T c) const {
        return ((b - a) * _ac.y - (c - a) * _ab.y) / _area;
    }
    template <class T>
    T Downwards(T a, T b, T c) const {
        return ((c - a) * _ab.x - (b - a) * _ac.x) / _area;
    }
    bool IsPixelForPixel() const;
    void LayTexture(PixelRow& row, Vec2 texel) const;

    const Texture* _texture;
    Corner _start;
    Vec2 _ab, _ac;
    float _area;
    Vec2 _texelRight, _texelDown;
    Color _colorRight, _colorDown;
    bool _isExact = false;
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
    _isExact = texture && IsPixelForPixel();
    for (auto part : colorParts) {
        _colorRight.*part = Rightwards(a.color.*part, b.color.*part, c.color.*part);
        _colorDown.*part = Downwards(a.color.*part, b.color.*part, c.color.*part);
    }
}

bool Brush::IsPixelForPixel() const {
    auto isZero = [](float value) { return std::abs(value) < 1e-5f; };
    auto isWhole = [](float value) { return std::abs(value - std::round(value)) < 1 / 128.0f; };
    Vec2 shift = _start.texel - _start.pixel;
    return isZero(_texelRight.x - 1) && isZero(_texelRight.y) && isZero(_texelDown.x) && isZero(_texelDown.y - 1) &&
           isWhole(shift.x) && isWhole(shift.y);
}

void Brush::Paint(std::span<uint32_t> pixels, Vec2 middle) const {
    const Vec2 offset = middle - _start.pixel;
    PixelRow row{.pixels = pixels.data(), .count = int(pixels.size()), .color = _start.color, .colorStep = _colorRight};
    for (auto part : colorParts) row.color.*part += _colorRight.*part * offset.x + _colorDown.*part * offset.y;
    if (_texture) LayTexture(row, _start.texel + _texelRight * offset.x + _texelDown * offset.y);
    ::Paint(row);
}

void Brush::LayTexture(PixelRow& row, Vec2 texel) const {
    if (_isExact) {
        row.texture = _texture->Row(int(std::floor(texel.y))) + int(std::floor(texel.x));
        return;
    }
    row.texture = _texture->Row(0);
    row.stride = _texture->Stride();

    // In a thin triangle, rounding errors may put a row outside the texture. Such a row gets the colour at the
    // texture's centre. Up to a pixel beyond the edge is fine, because the texture has a margin.
    const Vec2 last = texel + _texelRight * float(row.count - 1), half{0.5f, 0.5f}, beyond{1, 1};
    const Rect known{-beyond, _texture->Size() + beyond};
    const bool isOnIt = known.Contains(texel) && known.Contains(last);
    row.at = PositionOf((isOnIt ? texel : known.Center()) - half);
    if (isOnIt && row.count > 1) row.step = PositionOf(_texelRight);
}

// One side of a triangle, always from top to bottom, so that two triangles with a common side find the same pixels on
// it.
struct Side {
    Side(Vec2 a, Vec2 b) : from(a.y < b.y ? a : b), to(a.y < b.y ? b : a), slope((to.x - from.x) / (to.y - from.y)) {}

    Vec2 from, to;
    float slope;
};

// Returns the first pixel whose centre lies at or after `edge`, within the limits `from` and `to`.
int PixelAt(float edge, int from, int to) {
    return int(std::clamp(std::ceil(edge - 0.5f), float(from), float(std::max(from, to))));
}

}  // namespace

void PaintTriangle(const PixelArea& area, const Texture* texture, const Corner& a, const Corner& b, const Corner& c) {
    const auto [upper, lower] = std::minmax({a.pixel.y, b.pixel.y, c.pixel.y});
    if (!(lower > area.top && upper < area.bottom)) return;
    const Brush brush(texture, a, b, c);
    if (brush.IsEmpty()) return;

    const Side sides[] = {{a.pixel, b.pixel}, {b.pixel, c.pixel}, {c.pixel, a.pixel}};
    for (int y = PixelAt(upper, area.top, area.bottom), end = PixelAt(lower, area.top, area.bottom); y < end; ++y) {
        float middle = y + 0.5f, left = INFINITY, right = -INFINITY;
        for (const Side& side : sides) {
            if (middle < side.from.y || middle >= side.to.y) continue;
            float x = side.from.x + (middle - side.from.y) * side.slope;
            left = std::min(left, x), right = std::max(right, x);
        }
        const int first = PixelAt(left, area.left, area.right), last = PixelAt(right, area.left, area.right);
        if (first < last)
            brush.Paint({area.sheet + size_t(y) * area.stride + first, size_t(last - first)}, {first + 0.5f, middle});
    }
}
