#pragma once

#include <SDL_ttf.h>

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/objects/Geometry.h"

// A font file. It measures words at no size of its own and draws them at any.
class Font {
public:
    // How a word has to be read. The library can't tell by itself.
    struct Reading {
        const char* script = "Zyyy";  // ISO 15924
        bool isRightToLeft = false;
    };

    // A drawn word. The pen that wrote it began at a place in the picture, on the ground that letters stand on.
    struct Print {
        std::shared_ptr<SDL_Surface> picture;  // none where there is nothing to see
        int pen = 0, ground = 0;
    };

    // The font that has a letter. Where none has it, the one whose empty box is shown.
    static const Font& For(char32_t letter, bool bold, bool ignoresPreferred = false);
    // The font of that name is asked first from now on, but for Latin letters and digits, which look alike in every
    // language. An unknown name stands for the usual order.
    static void Prefer(std::string_view name);
    static void DropSizes();  // with the letters that were drawn at them

    // A file may have several faces. It is open for `mostSizes` at once.
    explicit Font(const std::string& path, int face = 0, size_t mostSizes = 1);

    bool IsOpen() const { return _first != nullptr; }
    bool Has(char32_t letter) const;
    // In parts of the letters' size.
    float Width(const std::string& word, Reading reading) const;
    // In pixels. With an outline it is the shape of a line so far round the letters.
    Print Draw(const std::string& word, Reading reading, float size, int outline, Color color) const;

private:
    using Size = std::pair<unsigned, int>;  // its resolution, and the line round the letters

    std::shared_ptr<TTF_Font> Open(float size, int outline) const;

    std::string _path;
    int _face;
    size_t _mostSizes;
    std::shared_ptr<TTF_Font> _first;  // stays open
    int _twoBlanks = 0;                // their width at the size that words are measured at
    mutable std::map<Size, std::shared_ptr<TTF_Font>> _sizes;
};
