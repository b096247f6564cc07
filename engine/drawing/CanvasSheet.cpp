#include "engine/drawing/CanvasSheet.h"

namespace {

constexpr float wholeTurn = 2 * 3.14159265358979f;
constexpr float maxTiles = 1000;  // per axis; limits the cost of a mistake in a table or template

Vec2 Whole(Vec2 p) {
    return {std::round(p.x), std::round(p.y)};
}

bool NearlyAgree(float a, float b) {
    return std::abs(a - b) < 1.01f;
}

}  // namespace

CanvasSheet::Side::Side(float pixels, float texels, float scale, bool isOnGrid)
    : _pixels(pixels), _texels(texels), _scale(scale), _isOnGrid(isOnGrid), _pieces{{0, pixels, 0, texels}} {}

void CanvasSheet::Side::Slice(float low, float high, float size) {
    auto rounded = [&](float length) { return _isOnGrid ? std::round(length) : length; };
    float texelLow = rounded(low * _texels / size), texelHigh = _texels - rounded(high * _texels / size);
    float squeeze = std::min(1.0f, _pixels / std::max((low + high) * _scale, 1.0f));
    float from = rounded(low * _scale * squeeze), to = _pixels - rounded(high * _scale * squeeze);
    _pieces = {{0, from, 0, texelLow}, {from, to, texelLow, texelHigh}, {to, _pixels, texelHigh, _texels}};
    std::erase_if(_pieces, [](const Piece& piece) { return piece.to <= piece.from; });
}

void CanvasSheet::Side::Tile(float size) {
    float length = std::max(size * _scale, 1.0f);
    // If two tiles met inside a pixel, a line would be visible there.
    if (_isOnGrid) length = std::round(length);
    if (_isOnGrid && NearlyAgree(length, _texels)) length = _texels;
    length = std::max(length, _pixels / maxTiles);
    _pieces.clear();
    for (float at = 0; at < _pixels; at += length) {
        float shown = std::min(length, _pixels - at);
        _pieces.push_back({at, at + shown, 0, _texels * shown / length});
    }
}

void CanvasSheet::Side::Crop(float from, float to) {
    Piece whole = _pieces.front();
    from *= _pixels, to *= _pixels;
    _pieces.assign(1, {from, to, whole.Texel(from), whole.Texel(to)});
}

void CanvasSheet::Side::Mirror() {
    for (Piece& piece : _pieces) piece = {_pixels - piece.to, _pixels - piece.from, piece.texelTo, piece.texelFrom};
}

void CanvasSheet::Side::Finish() {
    for (Piece& piece : _pieces) {
        float density = std::abs(piece.texelTo - piece.texelFrom) / (piece.to - piece.from);  // texels per pixel
        float inwards = piece.texelTo > piece.texelFrom ? 0.5f : -0.5f;
        auto finish = [&](float& pixel, float& texel, bool isRim, float sign) {
            if (texel != 0 && texel != _texels) return;
            if (isRim && !_isOnGrid)
                pixel -= sign * 0.5f / density, texel -= sign * inwards;
            else if (!_isOnGrid || density < 1)
                texel += sign * inwards;
        };
        bool isFirst = piece.from == 0, isLast = piece.to == _pixels;
        finish(piece.from, piece.texelFrom, isFirst, 1);
        finish(piece.to, piece.texelTo, isLast, -1);
    }
}

CanvasSheet::CanvasSheet(const Affine& view, const Rect& box, Vec2 texture, bool isGliding) {
    Vec2 scale{view.right.Length(), view.up.Length()};
    Vec2 size{box.Size().x * scale.x, box.Size().y * scale.y};
    _right = view.right / scale.x, _down = -view.up / scale.y;
    _corner = view.Point({box.min.x, box.max.y});

    _isOnGrid = !isGliding && std::abs(_right.y) < 1e-4f && std::abs(_down.x) < 1e-4f;
    if (_isOnGrid) {
        Vec2 opposite = Whole(_corner + _right * size.x + _down * size.y);
        _corner = Whole(_corner);
        Vec2 direction = opposite - _corner;
        size = {std::abs(direction.x), std::abs(direction.y)};
        // If the size differs from the texture's by no more than a pixel, draw it pixel for pixel. Nobody sees the
        // wrong size, but resampling would show.
        if (NearlyAgree(size.x, texture.x) && NearlyAgree(size.y, texture.y)) size = texture;
    }
    across = Side(size.x, texture.x, scale.x, _isOnGrid);
    down = Side(size.y, texture.y, scale.y, _isOnGrid);
}

CanvasMesh::Corner CanvasSheet::At(Vec2 pixel, Vec2 texel, Color color) const {
    return {_corner + _right * pixel.x + _down * pixel.y, texel, color};
}

void CanvasSheet::AddTo(CanvasMesh& mesh, Color color) const {
    for (const auto& y : down._pieces) {
        for (const auto& x : across._pieces) {
            int first = int(mesh.corners.size());
            mesh.corners.push_back(At({x.from, y.from}, {x.texelFrom, y.texelFrom}, color));
            mesh.corners.push_back(At({x.to, y.from}, {x.texelTo, y.texelFrom}, color));
            mesh.corners.push_back(At({x.to, y.to}, {x.texelTo, y.texelTo}, color));
            mesh.corners.push_back(At({x.from, y.to}, {x.texelFrom, y.texelTo}, color));
            for (int corner : {0, 1, 2, 0, 2, 3}) mesh.indices.push_back(first + corner);
        }
    }
}

void CanvasSheet::AddSweepTo(CanvasMesh& mesh, Color color, float turns, bool isClockwise) const {
    const auto &x = across._pieces.front(), &y = down._pieces.front();
    Vec2 middle{(x.from + x.to) / 2, (y.from + y.to) / 2}, half{(x.to - x.from) / 2, (y.to - y.from) / 2};
    auto hand = [&](float turn) {
        return Vec2{std::sin(turn * wholeTurn) * (isClockwise ? 1 : -1), -std::cos(turn * wholeTurn)};
    };
    auto rim = [&](float turn) {
        Vec2 direction = hand(turn);
        return middle + direction * std::min(half.x / std::abs(direction.x), half.y / std::abs(direction.y));
    };
    auto add = [&](Vec2 pixel, Color shade) {
        mesh.corners.push_back(At(pixel, {x.Texel(pixel.x), y.Texel(pixel.y)}, shade));
        return int(mesh.corners.size()) - 1;
    };

    float corner = std::atan2(half.x, half.y) / wholeTurn;
    int center = add(middle, color), last = add(rim(0), color);
    for (float turn : {corner, 0.5f - corner, 0.5f + corner, 1 - corner, turns}) {
        turn = std::min(turn, turns);
        int next = add(rim(turn), color);
        mesh.indices.insert(mesh.indices.end(), {center, last, next});
        last = next;
    }

    // The two straight edges fade out over one pixel.
    for (auto [turn, side] : {std::pair{0.0f, -1.0f}, std::pair{turns, 1.0f}}) {
        Vec2 direction = hand(turn), out = Vec2{-direction.y, direction.x} * (isClockwise ? side : -side);
        int inner = add(middle, color), outer = add(rim(turn), color);
        int innerFade = add(middle + out, {0, 0, 0, 0}), outerFade = add(rim(turn) + out, {0, 0, 0, 0});
        mesh.indices.insert(mesh.indices.end(), {inner, outer, outerFade, inner, outerFade, innerFade});
    }
}
