#include "engine/drawing/CanvasFrame.h"

#include <string_view>

namespace {

// Hashes the raw bytes of values, so T must consist of numbers without padding between them.
template <class T>
uint64_t HashOf(const T* values, size_t count = 1) {
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(values), count * sizeof(T)});
}

}  // namespace

void CanvasFrame::Begin(Color background) {
    _background = background;
    _corners = 0;
    for (; _count > 0; --_count) _drawCalls[_count - 1].texture.reset();
}

void CanvasFrame::Add(const Texture* texture, const Rect& clip, const CanvasMesh& mesh) {
    Rect bounds;
    for (auto& corner : mesh.corners) bounds.Include(corner.pixel);
    bounds = bounds.Intersection(clip);
    if (!(bounds.min.x < bounds.max.x && bounds.min.y < bounds.max.y)) return;
    _corners += mesh.corners.size();
    if (IsFull()) return;

    if (_count == _drawCalls.size()) _drawCalls.emplace_back();
    DrawCall& drawCall = _drawCalls[_count++];
    if (texture) drawCall.texture = *texture;
    drawCall.clip = clip;
    drawCall.bounds = bounds;
    drawCall.mesh = mesh;
    drawCall.hash = Mixed(
        Mixed(HashOf(&clip), texture ? texture->Serial() : 0),
        Mixed(HashOf(mesh.corners.data(), mesh.corners.size()), HashOf(mesh.indices.data(), mesh.indices.size())));
}

uint64_t CanvasFrame::EmptyHash() const {
    return HashOf(&_background);
}

uint64_t CanvasFrame::Mixed(uint64_t hash, uint64_t more) {
    hash = (hash ^ more) * 0x9E3779B97F4A7C15;
    return hash ^ hash >> 29;
}

uint64_t CanvasFrame::Hash() const {
    uint64_t hash = EmptyHash();
    for (auto& drawCall : DrawCalls()) hash = Mixed(hash, drawCall.hash);
    return hash;
}
