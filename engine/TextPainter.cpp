#include "engine/TextPainter.h"

#include <SDL.h>

#include "engine/Texture.h"

namespace {

// A longer or wider text is painted coarser, to be stretched.
constexpr float MaxSide = 4096, MaxLetter = 512;

using Surface = std::shared_ptr<SDL_Surface>;

// A drawn piece with its upper left corner, in pixels from the middle of the box, y down.
struct Stamp {
    Font::Print print;
    int x, y;
    Color color;

    SDL_Rect Area() const { return {x, y, print.picture->w + print.thickening, print.picture->h}; }
};

float SharpestScale(const TextLayout& layout, float wanted) {
    Vec2 size = layout.TextSize();
    float margin = 4 * layout.FontSize();
    return std::min({wanted, MaxSide / (size.x + margin), MaxSide / (size.y + margin), MaxLetter / layout.FontSize()});
}

std::vector<Stamp> DrawPieces(const TextLayout& layout, float scale, int outline) {
    std::vector<Stamp> stamps;
    float size = layout.FontSize() * scale;
    for (int line = 0; line < layout.LineCount(); ++line) {
        Vec2 start = layout.LineStart(line) * scale;
        for (auto& piece : layout.Line(line)) {
            if (!piece.font || piece.isBlank) continue;
            Font::Print print = piece.font->Draw(ToUtf8(piece.letters), piece.reading, size, outline);
            if (!print.picture) continue;
            int x = int(std::lround(start.x + piece.x * size)) - print.pen;
            int y = -int(std::lround(start.y)) - print.ground;
            stamps.push_back({print, x, y, piece.color});
        }
    }
    return stamps;
}

uint8_t Part(float value) {
    return uint8_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
}

// Lays one picture on another in a colour.
void Lay(SDL_Surface& picture, SDL_Surface& ground, int x, int y, Color color) {
    SDL_SetSurfaceColorMod(&picture, Part(color.r), Part(color.g), Part(color.b));
    SDL_SetSurfaceAlphaMod(&picture, Part(color.a));
    SDL_Rect place{x, y, 0, 0};
    SDL_BlitSurface(&picture, nullptr, &ground, &place);
}

void Lay(const Stamp& stamp, SDL_Surface& ground, const SDL_Rect& box, Color color) {
    for (int right = 0; right <= stamp.print.thickening; ++right)
        Lay(*stamp.print.picture, ground, stamp.x - box.x + right, stamp.y - box.y, color);
}

// All letters in white on one sheet: where two meet, a colour that is seen through does not get darker.
Surface MakeSheet(std::initializer_list<const std::vector<Stamp>*> layers, const SDL_Rect& box) {
    Surface sheet(SDL_CreateRGBSurfaceWithFormat(0, box.w, box.h, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface);
    if (!sheet) throw std::runtime_error(SDL_GetError());
    SDL_FillRect(sheet.get(), nullptr, 0x00ffffff);
    for (auto* stamps : layers)
        for (auto& stamp : *stamps) Lay(stamp, *sheet, box, {});
    return sheet;
}

}  // namespace

TextRaster PaintText(const TextLayout& layout, float pixelsPerUnit) {
    if (!(pixelsPerUnit > 0)) return {};
    const TextStyle& style = layout.Style();
    float scale = SharpestScale(layout, pixelsPerUnit);
    auto letters = DrawPieces(layout, scale, 0);
    if (letters.empty()) return {};

    std::vector<Stamp> lines;
    if (style.outline > 0) {
        float width = std::min(style.outline, 1.0f) * layout.FontSize() * scale;
        lines = DrawPieces(layout, scale, std::max(1, int(std::lround(width / 2))));
    }
    bool hasShadow = style.shadow != Vec2{};
    SDL_Point shadow{int(std::lround(style.shadow.x * scale)), -int(std::lround(style.shadow.y * scale))};

    SDL_Rect box = letters[0].Area();
    for (auto* layer : {&letters, &lines})
        for (auto& stamp : *layer) {
            SDL_Rect area = stamp.Area(), below{area.x + shadow.x, area.y + shadow.y, area.w, area.h};
            SDL_UnionRect(&box, &area, &box);
            SDL_UnionRect(&box, &below, &box);
        }

    // Blending on clear ground leaves colours multiplied by alpha, as textures keep them.
    auto texture = std::make_shared<Texture>(box.w, box.h);
    Surface page(SDL_CreateRGBSurfaceWithFormatFrom(texture->Row(0), box.w, box.h, 32, texture->Stride() * 4,
                                                    SDL_PIXELFORMAT_ARGB8888),
                 SDL_FreeSurface);
    if (!page) throw std::runtime_error(SDL_GetError());
    if (hasShadow || !lines.empty()) {
        Surface sheet = MakeSheet({&letters, &lines}, box);
        if (hasShadow) Lay(*sheet, *page, shadow.x, shadow.y, style.shadowColor);
        if (!lines.empty()) Lay(*sheet, *page, 0, 0, style.outlineColor);
    }
    for (auto& letter : letters) Lay(letter, *page, box, letter.color);
    return {texture,
            {Vec2{float(box.x), -float(box.y + box.h)} / scale, Vec2{float(box.x + box.w), -float(box.y)} / scale}};
}
