#include "engine/text/Font.h"

#include <SDL_ttf.h>
#include <unicode/uscript.h>

#include "base/Log.h"
#include "base/text/Utf8.h"
#include "engine/drawing/SdlColor.h"

namespace {

constexpr float rulerSize = 256, largestSize = 512;

struct FontFile {
    std::string_view name;
    const char *regular, *bold;
    int face = 0;  // the index in a file with several faces
    // How many sizes stay open, each with the letters drawn so far. For the big fonts, each size takes milliseconds and
    // megabytes.
    size_t maxSizes = 32;
};

constexpr const char *easternRegular = "opentype/noto/NotoSansCJK-Regular.ttc",
                     *easternBold = "opentype/noto/NotoSansCJK-Bold.ttc";

// In the order in which they are searched for a letter. The Chinese, Japanese and Korean fonts contain the same
// characters, each in the forms of its language.
constexpr FontFile fontFiles[] = {
    {"Default_Dynamic", "truetype/noto/NotoSans-Regular.ttf", "truetype/noto/NotoSans-Bold.ttf"},
    {"HindiFont", "truetype/noto/NotoSansDevanagari-Regular.ttf", "truetype/noto/NotoSansDevanagari-Bold.ttf"},
    {"ThaiFont", "truetype/noto/NotoSansThai-Regular.ttf", "truetype/noto/NotoSansThai-Bold.ttf"},
    {"KoreanFont", easternRegular, easternBold, 1, 1},
    {"JapaneseFont", easternRegular, easternBold, 0, 1},
    {"ChineseFont", easternRegular, easternBold, 3, 1},
    {"SimpleChineseFont", easternRegular, easternBold, 2, 1},
    {"HebrewFont", "truetype/noto/NotoSansHebrew-Regular.ttf", "truetype/noto/NotoSansHebrew-Bold.ttf"},
    {"ArabicFont", "truetype/noto/NotoSansArabic-Regular.ttf", "truetype/noto/NotoSansArabic-Bold.ttf"},
    {"SymbolFont", "truetype/noto/NotoSansSymbols2-Regular.ttf", "truetype/noto/NotoSansSymbols2-Regular.ttf"},
};

size_t preferred = 0;  // an index into fontFiles

bool IsLatin(char32_t letter) {
    UErrorCode status = U_ZERO_ERROR;
    return letter < 0x80 || uscript_getScript(UChar32(letter), &status) == USCRIPT_LATIN;
}

auto& Fonts() {
    static std::unique_ptr<Font> fonts[2][std::size(fontFiles)];
    return fonts;
}

// Opens the font on first use, because some are big, and a player needs only a few.
const Font& FontAt(size_t place, bool bold) {
    auto& font = Fonts()[bold][place];
    if (font) return *font;

    auto& file = fontFiles[place];
    std::string path = std::string("/usr/share/fonts/") + (bold ? file.bold : file.regular);
    font = std::make_unique<Font>(path, file.face, file.maxSizes);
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

// Returns how far the first letter extends to the left of its starting point. The library moves the word to the right
// by as much.
int LeftOverhang(TTF_Font* font, std::string_view word) {
    int left = 0;
    if (!word.empty()) TTF_GlyphMetrics32(font, Utf8::TakeFirst(word), &left, nullptr, nullptr, nullptr, nullptr);
    return std::max(0, -left);
}

}  // namespace

const Font& Font::For(char32_t letter, bool bold, bool ignoresPreferred) {
    const bool mayUsePreferred = preferred != 0 && !ignoresPreferred && !IsLatin(letter);
    if (mayUsePreferred && FontAt(preferred, bold).Has(letter)) return FontAt(preferred, bold);
    for (size_t place = 0; place < std::size(fontFiles); ++place)
        if (const Font& font = FontAt(place, bold); font.Has(letter)) return font;
    return FontAt(0, bold);
}

void Font::Prefer(std::string_view name) {
    auto file = std::ranges::find(fontFiles, name, &FontFile::name);
    preferred = file != std::end(fontFiles) ? size_t(file - fontFiles) : 0;
}

void Font::DropSizes() {
    for (auto& ofOneWeight : Fonts())
        for (auto& font : ofOneWeight)
            if (font) std::erase_if(font->_sizes, [&](auto& each) { return each.second != font->_first; });
}

Font::Font(const std::string& path, int face, size_t maxSizes) : _path(path), _face(face), _maxSizes(maxSizes) {
    _first = Open(rulerSize, 0);
    if (_first) _twoBlanks = PixelWidth(_first.get(), "  ");
}

std::shared_ptr<TTF_Font> Font::Open(float size, int outline) const {
    static const bool isLibraryReady = TTF_Init() == 0;
    if (!isLibraryReady || size < 1) return nullptr;

    // The library takes only whole points, so always open the font at one point and let the resolution set the size.
    const Size key{unsigned(std::lround(std::min(size, largestSize) * 72)), outline};
    if (auto known = _sizes.find(key); known != _sizes.end()) return known->second;

    std::shared_ptr<TTF_Font> font;
    if (_sizes.size() < _maxSizes) {
        font = {TTF_OpenFontIndexDPI(_path.c_str(), 1, _face, key.first, key.first), TTF_CloseFont};
        if (!font) return nullptr;
        TTF_SetFontHinting(font.get(), TTF_HINTING_LIGHT);
    } else {
        font = std::move(_sizes.extract(_sizes.begin()).mapped());
        TTF_SetFontSizeDPI(font.get(), 1, key.first, key.first);
    }
    TTF_SetFontOutline(font.get(), outline);
    return _sizes[key] = font;
}

bool Font::Has(char32_t letter) const {
    return _first && TTF_GlyphIsProvided32(_first.get(), letter);
}

float Font::Width(const std::string& word, Reading reading) const {
    auto ruler = Open(rulerSize, 0);
    if (!ruler) return 0;
    SetReading(ruler.get(), reading);
    // Measure the word between two spaces, so that letters which extend beyond their own width don't add to it.
    return float(PixelWidth(ruler.get(), " " + word + " ") - _twoBlanks) / rulerSize;
}

Font::DrawnWord Font::Draw(const std::string& word, Reading reading, float size, int outline, Color color) const {
    auto font = Open(size, outline);
    if (!font) return {};
    SetReading(font.get(), reading);
    std::shared_ptr<SDL_Surface> picture(TTF_RenderUTF8_Blended(font.get(), word.c_str(), ToSdl(color)),
                                         SDL_FreeSurface);
    int pen = outline + (reading.isRightToLeft ? 0 : LeftOverhang(font.get(), word));
    // The ascent includes the outline twice, but the picture has it above the letters only once.
    return {picture, pen, TTF_FontAscent(font.get()) - outline};
}
