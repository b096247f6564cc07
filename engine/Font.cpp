#include "engine/Font.h"

#include <SDL_ttf.h>

#include "base/Log.h"
#include "base/Utf8.h"

namespace {

constexpr float RulerSize = 256, LargestSize = 512;
constexpr size_t MostSizes = 32;  // each keeps its drawn letters

using FontList = std::vector<std::unique_ptr<Font>>;

// In the order in which they are asked for a letter.
FontList OpenFonts(bool bold) {
    const std::string weight = bold ? "-Bold.ttf" : "-Regular.ttf";
    const std::pair<std::string, float> files[] = {
        {"noto/NotoSans" + weight, 0},
        {"noto/NotoSansDevanagari" + weight, 0},
        {"noto/NotoSansThai" + weight, 0},
        {"wqy/wqy-microhei.ttc", bold ? 0.045f : 0},  // comes in one weight
        {"noto/NotoSansHebrew" + weight, 0},
        {"noto/NotoSansArabic" + weight, 0},
        {"noto/NotoSansSymbols2-Regular.ttf", 0},
    };
    FontList fonts;
    for (auto& [file, thickening] : files) {
        fonts.push_back(std::make_unique<Font>("/usr/share/fonts/truetype/" + file, thickening));
        if (!fonts.back()->IsOpen()) Log::Error("Font missing: " + file);
    }
    return fonts;
}

const FontList& Fonts(bool bold) {
    static FontList fonts[2];
    if (fonts[bold].empty()) fonts[bold] = OpenFonts(bold);
    return fonts[bold];
}

void SetReading(TTF_Font* font, Font::Reading reading) {
    TTF_SetFontScriptName(font, reading.script);
    TTF_SetFontDirection(font, reading.isRightToLeft ? TTF_DIRECTION_RTL : TTF_DIRECTION_LTR);
}

int PixelWidth(TTF_Font* font, const std::string& text) {
    int width = 0;
    TTF_SizeUTF8(font, text.c_str(), &width, nullptr);
    return width;
}

// The library moves a word to the right when its first letter reaches back behind the pen.
int ReachBack(TTF_Font* font, std::string_view word) {
    int left = 0;
    if (!word.empty()) TTF_GlyphMetrics32(font, Utf8::TakeFirst(word), &left, nullptr, nullptr, nullptr, nullptr);
    return std::max(0, -left);
}

}  // namespace

const Font& Font::For(char32_t letter, bool bold) {
    for (bool weight : {bold, !bold})
        for (auto& font : Fonts(weight))
            if (font->Has(letter)) return *font;
    return *Fonts(bold).front();
}

Font::Font(const std::string& path, float thickening)
    : _file(SDL_LoadFile(path.c_str(), &_fileSize), SDL_free), _thickening(thickening) {
    _ruler = Open(RulerSize, 0);
    if (_ruler) _twoBlanks = PixelWidth(_ruler.get(), "  ");
}

std::shared_ptr<TTF_Font> Font::Open(float size, int outline) const {
    static const bool isLibraryReady = TTF_Init() == 0;
    if (!_file || !isLibraryReady) return nullptr;

    // The library takes sizes in whole points only: one point, then, and the resolution says how big it is.
    unsigned resolution = unsigned(std::lround(std::min(size, LargestSize) * 72));
    auto known = _sizes.find({resolution, outline});
    if (known != _sizes.end()) return known->second;

    auto* file = SDL_RWFromConstMem(_file.get(), int(_fileSize));
    std::shared_ptr<TTF_Font> font(TTF_OpenFontDPIRW(file, true, 1, resolution, resolution),
                                   [](TTF_Font* font) { font ? TTF_CloseFont(font) : void(); });
    if (!font) return nullptr;
    TTF_SetFontHinting(font.get(), TTF_HINTING_LIGHT);
    TTF_SetFontOutline(font.get(), outline);
    if (_sizes.size() >= MostSizes) _sizes.clear();
    return _sizes[{resolution, outline}] = font;
}

bool Font::Has(char32_t letter) const {
    return _ruler && TTF_GlyphIsProvided32(_ruler.get(), letter);
}

float Font::Width(const std::string& word, Reading reading) const {
    if (!_ruler) return 0;
    SetReading(_ruler.get(), reading);
    // Between blanks, so that letters which reach out of their place don't count for more than it.
    return float(PixelWidth(_ruler.get(), " " + word + " ") - _twoBlanks) / RulerSize;
}

Font::Print Font::Draw(const std::string& word, Reading reading, float size, int outline) const {
    auto font = Open(size, outline);
    if (!font) return {};
    SetReading(font.get(), reading);
    std::shared_ptr<SDL_Surface> picture(TTF_RenderUTF8_Blended(font.get(), word.c_str(), {255, 255, 255, 255}),
                                         SDL_FreeSurface);
    int pen = outline + (reading.isRightToLeft ? 0 : ReachBack(font.get(), word));
    // The ascent counts the outline twice, the picture has it above the letters once.
    return {picture, pen, TTF_FontAscent(font.get()) - outline, int(std::lround(_thickening * size))};
}
