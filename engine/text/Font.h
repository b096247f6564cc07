#pragma once

#include <SDL_ttf.h>

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/objects/Geometry.h"

// A font file. It measures words relative to the font size, and draws them at a given size.
class Font {
public:
    // The script and direction of a word, which the library can't detect by itself.
    struct Reading {
        const char* script = "Zyyy";  // an ISO 15924 code
        bool isRightToLeft = false;
    };

    // A drawn word. `pen` and `baseline` are the x and y in the picture where the word starts on its baseline.
    struct DrawnWord {
        std::shared_ptr<SDL_Surface> picture;  // null if there is nothing to show
        int pen = 0, baseline = 0;
    };

    // Returns the first font that has the letter. If none has it, returns the default font, which shows an empty box.
    static const Font& For(char32_t letter, bool bold, bool ignoresPreferred = false);
    // From now on, the font of this name is searched first, except for ASCII and Latin letters, which look alike in
    // every language. An unknown name restores the usual order.
    static void Prefer(std::string_view name);
    static void DropSizes();  // frees all open sizes and their cached letters, except each font's first size

    // `face` is an index, because a file may have several faces. Up to `maxSizes` sizes stay open at once.
    explicit Font(const std::string& path, int face = 0, size_t maxSizes = 1);

    bool IsOpen() const { return _first != nullptr; }
    bool Has(char32_t letter) const;
    // Returns the width relative to the font size.
    float Width(const std::string& word, Reading reading) const;
    // All sizes are in pixels. If `outline` isn't 0, draws only a line around the letters, which reaches that many
    // pixels beyond them.
    DrawnWord Draw(const std::string& word, Reading reading, float size, int outline, Color color) const;

private:
    using Size = std::pair<unsigned, int>;  // the resolution, and the width of the outline

    std::shared_ptr<TTF_Font> Open(float size, int outline) const;

    std::string _path;
    int _face;
    size_t _maxSizes;
    std::shared_ptr<TTF_Font> _first;  // opened for measuring; never closed, but may be switched to other sizes
    int _twoBlanks = 0;                // the width of two spaces at the size for measuring
    mutable std::map<Size, std::shared_ptr<TTF_Font>> _sizes;
};
