#include "engine/text/TextPainter.h"

#include <SDL.h>

#include "engine/drawing/SdlColor.h"
#include "engine/drawing/Texture.h"

namespace {

// Limits in pixels: for the sides of the picture, for its sides while memory is scarce, and for the font size. Larger
// text is painted at a lower resolution, to be stretched.
constexpr float maxSide = Texture::maxSide, scarceSide = 256, maxLetter = 512;
// A mistake in a template can put shadows and lines anywhere. Nothing further than this from the centre, in pixels, is
// painted.
constexpr float maxDistance = 1e6f;

using Surface = std::shared_ptr<SDL_Surface>;

// A drawn piece and its upper left corner, in pixels from the centre of the box, with y pointing down.
struct Stamp {
    Font::DrawnWord print;
    int x, y;

    SDL_Rect Area() const { return {x, y, print.picture->w, print.picture->h}; }
};

Color Opaque(Color color) {
    color.a = 1;
    return color;
}

Surface Checked(SDL_Surface* surface) {
    if (!surface) throw std::runtime_error(SDL_GetError());
    return {surface, SDL_FreeSurface};
}

class Painter {
public:
    Painter(const TextLayout& layout, float pixelsPerUnit) : _layout(layout) {
        Vec2 size = layout.TextSize();
        float margin = 4 * layout.FontSize(), side = Texture::IsMemoryScarce() ? scarceSide : maxSide;
        _scale = std::min(
            {pixelsPerUnit, side / (size.x + margin), side / (size.y + margin), maxLetter / layout.FontSize()});
    }

    TextRaster Paint() {
        AddLayers();
        SDL_Rect box{};
        for (auto& layer : _layers)
            for (auto& stamp : layer.stamps) {
                SDL_Rect area = stamp.Area();
                SDL_UnionRect(&box, &area, &box);
            }
        // The shadow may be so far away that no texture could hold it together with the text.
        if (SDL_RectEmpty(&box) || std::max(box.w, box.h) > Texture::maxSide) return {};

        // Blending onto transparent pixels gives colours multiplied by alpha, as textures expect them.
        auto texture = std::make_shared<Texture>(box.w, box.h);
        Surface page = Checked(SDL_CreateRGBSurfaceWithFormatFrom(texture->Row(0), box.w, box.h, 32,
                                                                  texture->Stride() * 4, SDL_PIXELFORMAT_ARGB8888));
        for (auto& layer : _layers) PaintLayer(layer, *page, box);
        return {
            texture,
            {Vec2{float(box.x), -float(box.y + box.h)} / _scale, Vec2{float(box.x + box.w), -float(box.y)} / _scale}};
    }

private:
    struct Layer {
        std::vector<Stamp> stamps;
        std::optional<Color> color;  // if empty, each piece has its own colour
    };

    // Adds the shadow, the outline and the letters, in this order.
    void AddLayers() {
        const TextStyle& style = _layout.Style();
        int outline = 0;
        if (style.outline > 0) {
            float width = std::min(style.outline, 1.0f) * _layout.FontSize() * _scale;
            outline = std::max(1, int(std::lround(width / 2)));
        }
        if (style.shadow != Vec2{}) {
            Layer& layer = _layers.emplace_back(Layer{{}, style.shadowColor});
            if (outline > 0) Draw(layer, outline, style.shadow);
            Draw(layer, 0, style.shadow);
        }
        if (outline > 0) Draw(_layers.emplace_back(Layer{{}, style.outlineColor}), outline);
        Draw(_layers.emplace_back(), 0);
    }

    void Draw(Layer& layer, int outline, Vec2 offset = {}) {
        float size = _layout.FontSize() * _scale;
        for (int line = 0; line < _layout.LineCount(); ++line) {
            Vec2 start = (_layout.LineStart(line) + offset) * _scale;
            for (auto& piece : _layout.Line(line)) {
                const Vec2 place = start + Vec2{piece.x * size, 0};
                if (!piece.font || piece.isBlank || !(place.Length() < maxDistance)) continue;
                Color color = layer.color ? Opaque(*layer.color) : piece.color;
                auto print = piece.font->Draw(ToUtf8(piece.letters), piece.reading, size, outline, color);
                if (!print.picture) continue;
                int x = int(std::lround(place.x)) - print.pen;
                layer.stamps.push_back({print, x, -int(std::lround(place.y)) - print.baseline});
            }
        }
    }

    void PaintLayer(const Layer& layer, SDL_Surface& page, const SDL_Rect& box) {
        if (!layer.color || layer.color->a >= 1) return PaintStamps(layer, page, box);
        // Paint a translucent layer on its own surface first. Otherwise its colour would be stronger where letters
        // overlap.
        Surface sheet = Checked(SDL_CreateRGBSurfaceWithFormat(0, box.w, box.h, 32, SDL_PIXELFORMAT_ARGB8888));
        SDL_Color color = ToSdl(*layer.color);
        SDL_FillRect(sheet.get(), nullptr, SDL_MapRGBA(sheet->format, color.r, color.g, color.b, 0));
        PaintStamps(layer, *sheet, box);
        SDL_SetSurfaceAlphaMod(sheet.get(), color.a);
        SDL_BlitSurface(sheet.get(), nullptr, &page, nullptr);
    }

    void PaintStamps(const Layer& layer, SDL_Surface& target, const SDL_Rect& box) {
        for (auto& [print, x, y] : layer.stamps) {
            SDL_Rect place{x - box.x, y - box.y, 0, 0};
            SDL_BlitSurface(print.picture.get(), nullptr, &target, &place);
        }
    }

    const TextLayout& _layout;
    float _scale;
    std::vector<Layer> _layers;
};

}  // namespace

TextRaster PaintText(const TextLayout& layout, float pixelsPerUnit) {
    return pixelsPerUnit > 0 ? Painter(layout, pixelsPerUnit).Paint() : TextRaster{};
}
