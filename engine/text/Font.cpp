#include "engine/text/Font.h"

#include <SDL_ttf.h>
#include <unicode/uscript.h>

#include "base/Log.h"
#include "base/text/Utf8.h"
#include "engine/drawing/SdlColor.h"
#include "engine/files/Files.h"

namespace {

constexpr float RulerSize = 256, LargestSize = 512;
constexpr size_t MostSizes = 32;  // each keeps its drawn letters

struct FontFile {
    std::string_view name;
    const char *regular, *bold;
    float thickening = 0;  // of the bold one
};

// In the order in which they are asked for a letter.
constexpr FontFile FontFiles[] = {
    {"Default_Dynamic", "noto/NotoSans-Regular.ttf", "noto/NotoSans-Bold.ttf"},
    {"HindiFont", "noto/NotoSansDevanagari-Regular.ttf", "noto/NotoSansDevanagari-Bold.ttf"},
    {"ThaiFont", "noto/NotoSansThai-Regular.ttf", "noto/NotoSansThai-Bold.ttf"},
    {"HanFont", "wqy/wqy-microhei.ttc", "wqy/wqy-microhei.ttc", 0.045f},  // comes in one weight
    {"HebrewFont", "noto/NotoSansHebrew-Regular.ttf", "noto/NotoSansHebrew-Bold.ttf"},
    {"ArabicFont", "noto/NotoSansArabic-Regular.ttf", "noto/NotoSansArabic-Bold.ttf"},
    {"SymbolFont", "noto/NotoSansSymbols2-Regular.ttf", "noto/NotoSansSymbols2-Regular.ttf"},
};

size_t preferred = 0;  // a place among them

bool IsLatin(char32_t letter) {
    UErrorCode status = U_ZERO_ERROR;
    return letter < 0x80 || uscript_getScript(UChar32(letter), &status) == USCRIPT_LATIN;
}

auto& Fonts() {
    static std::unique_ptr<Font> fonts[2][std::size(FontFiles)];
    return fonts;
}

// Opened when it is first asked: some are big, and most players need only one.
const Font& FontAt(size_t place, bool bold) {
    auto& font = Fonts()[bold][place];
    if (font) return *font;

    auto& file = FontFiles[place];
    std::string path = std::string("/usr/share/fonts/truetype/") + (bold ? file.bold : file.regular);
    font = std::make_unique<Font>(path, bold ? file.thickening : 0);
    if (!font->IsOpen()) Log::Error("Font missing: " + path);
    return *font;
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
    if (preferred != 0 && !IsLatin(letter) && FontAt(preferred, bold).Has(letter)) return FontAt(preferred, bold);
    for (size_t place = 0; place < std::size(FontFiles); ++place)
        if (const Font& font = FontAt(place, bold); font.Has(letter)) return font;
    return FontAt(0, bold);
}

void Font::Prefer(std::string_view name) {
    auto file = std::ranges::find(FontFiles, name, &FontFile::name);
    preferred = file != std::end(FontFiles) ? size_t(file - FontFiles) : 0;
}

void Font::DropSizes() {
    for (auto& ofOneWeight : Fonts())
        for (auto& font : ofOneWeight)
            if (font) font->_sizes.clear();
}

Font::Font(const std::string& path, float thickening) : _file(Files::Load(path)), _thickening(thickening) {
    _ruler = Open(RulerSize, 0);
    if (_ruler) _twoBlanks = PixelWidth(_ruler.get(), "  ");
}

std::shared_ptr<TTF_Font> Font::Open(float size, int outline) const {
    static const bool isLibraryReady = TTF_Init() == 0;
    if (!isLibraryReady || !_file || size < 1) return nullptr;

    // The library takes sizes in whole points only: one point, then, and the resolution says how big it is.
    unsigned resolution = unsigned(std::lround(std::min(size, LargestSize) * 72));
    auto known = _sizes.find({resolution, outline});
    if (known != _sizes.end()) return known->second;

    auto* file = SDL_RWFromConstMem(_file->data(), int(_file->size()));
    std::shared_ptr<TTF_Font> font(TTF_OpenFontDPIRW(file, true, 1, resolution, resolution), TTF_CloseFont);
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

Font::Print Font::Draw(const std::string& word, Reading reading, float size, int outline, Color color) const {
    auto font = Open(size, outline);
    if (!font) return {};
    SetReading(font.get(), reading);
    std::shared_ptr<SDL_Surface> picture(TTF_RenderUTF8_Blended(font.get(), word.c_str(), ToSdl(color)),
                                         SDL_FreeSurface);
    int pen = outline + (reading.isRightToLeft ? 0 : ReachBack(font.get(), word));
    // The ascent counts the outline twice, the picture has it above the letters once.
    return {picture, pen, TTF_FontAscent(font.get()) - outline, int(std::lround(_thickening * size))};
}
