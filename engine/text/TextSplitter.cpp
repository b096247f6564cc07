#include "engine/text/TextSplitter.h"

#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/uscript.h>
#include <unicode/utf16.h>

namespace {

constexpr size_t maxLetters = 64;  // keeps a long text without any breaks from becoming a single huge picture

UScriptCode ScriptOf(char32_t letter) {
    UErrorCode status = U_ZERO_ERROR;
    return uscript_getScript(UChar32(letter), &status);
}

// Digits, spaces and punctuation don't belong to any particular script.
bool IsNeutral(UScriptCode script) {
    return script == USCRIPT_COMMON || script == USCRIPT_INHERITED;
}

// The general rules allow a break between any two syllables of a Korean word, and between a word and its number, which
// reads badly.
bool IsInsideKoreanWord(char16_t before, char16_t after) {
    return (ScriptOf(before) == USCRIPT_HANGUL || ScriptOf(after) == USCRIPT_HANGUL) && u_isalnum(before) &&
           u_isalnum(after);
}

bool IsWrittenWithoutBlanks(char16_t letter) {
    const UScriptCode script = ScriptOf(letter);
    return script == USCRIPT_HAN || script == USCRIPT_HIRAGANA || script == USCRIPT_KATAKANA || script == USCRIPT_THAI;
}

bool IsInsideRange(char16_t before, char16_t after) {
    return before == u'–' && u_isdigit(after);  // as in "1–9"
}

// Thai has spaces between phrases, but not between words.
bool IsInsideThaiPhrase(char16_t before, char16_t after) {
    return ScriptOf(before) == USCRIPT_THAI && ScriptOf(after) == USCRIPT_THAI;
}

bool RunsToTheLeft(char16_t letter) {
    UCharDirection direction = u_charDirection(letter);
    return direction == U_RIGHT_TO_LEFT || direction == U_RIGHT_TO_LEFT_ARABIC;
}

class Splitter {
public:
    Splitter(const TextMarkup& markup, const TextStyle& style, LineEnds lineEnds)
        : _markup(markup),
          _letters(markup.letters),
          _style(style),
          _borders(_letters.size() + 1),
          _levels(_letters.size()) {
        FindBreaks(lineEnds == LineEnds::BetweenPhrases && HasPhrases(markup));
        FindLevels();
        for (auto& change : markup.colors) _borders[change.at] |= Edge;
        for (auto& link : markup.links) _borders[link.begin] |= Edge, _borders[link.end] |= Edge;
    }

    std::vector<TextPiece> Split() {
        for (uint32_t at = 0, next = 0; at < _letters.size(); at = next) {
            char32_t letter;
            U16_NEXT(_letters.data(), next, _letters.size(), letter);
            UScriptCode script = ScriptOf(letter);
            if (!Joins(letter, script, at)) {
                Close();
                Begin(letter, script, at);
            }
            if (IsNeutral(_script)) _script = script;
            _piece.letters = _letters.substr(_piece.begin, next - _piece.begin);
        }
        Close();
        return std::move(_pieces);
    }

private:
    enum : uint8_t { MayBreak = 1, Edge = 2 };

    void FindBreaks(bool keepsPhrases) {
        const std::string rules = keepsPhrases ? "ja@lw=phrase" : "";
        UErrorCode status = U_ZERO_ERROR;
        static std::map<std::string, icu::LocalUBreakIteratorPointer> iterators;
        auto& kept = iterators[rules];
        if (kept.isNull()) kept.adoptInstead(ubrk_open(UBRK_LINE, rules.c_str(), nullptr, 0, &status));
        UBreakIterator* const iterator = kept.getAlias();
        ubrk_setText(iterator, _letters.data(), int32_t(_letters.size()), &status);
        if (U_FAILURE(status)) return;
        for (int32_t at = ubrk_next(iterator); at != UBRK_DONE && at < int32_t(_letters.size());
             at = ubrk_next(iterator)) {
            const char16_t before = _letters[at - 1], after = _letters[at];
            if (IsInsideKoreanWord(before, after) || IsInsideRange(before, after)) continue;
            if (keepsPhrases && IsInsideThaiPhrase(before, after)) continue;
            _borders[at] |= MayBreak;
        }
    }

    void FindLevels() {
        if (std::none_of(_letters.begin(), _letters.end(), RunsToTheLeft)) return;
        UErrorCode status = U_ZERO_ERROR;
        static UBiDi* const bidi = ubidi_open();
        // The text as a whole always runs left to right. Otherwise a name in Arabic or Hebrew at the start would
        // reverse the sentence.
        constexpr UBiDiLevel toTheRight = 0;
        ubidi_setPara(bidi, _letters.data(), int32_t(_letters.size()), toTheRight, nullptr, &status);
        const UBiDiLevel* levels = ubidi_getLevels(bidi, &status);
        if (U_FAILURE(status)) return;
        _levels.assign(levels, levels + _letters.size());
        for (size_t at = 1; at < _levels.size(); ++at)
            if (_levels[at] != _levels[at - 1]) _borders[at] |= Edge;
    }

    const Font& FontFor(char32_t letter) const { return Font::For(letter, _style.bold, _style.ignoresPreferred); }

    bool Joins(char32_t letter, UScriptCode script, uint32_t at) const {
        if (!_piece.font || letter == '\n' || _borders[at] != 0 || _piece.letters.size() >= maxLetters) return false;
        if (bool(u_isWhitespace(letter)) != _piece.isBlank) return false;
        if (script == USCRIPT_INHERITED && _piece.font->Has(letter)) return true;
        return (script == _script || IsNeutral(script) || IsNeutral(_script)) && &FontFor(letter) == _piece.font;
    }

    void Begin(char32_t letter, UScriptCode script, uint32_t at) {
        while (_color + 1 < _markup.colors.size() && _markup.colors[_color + 1].at <= at) ++_color;
        _script = script;
        _piece = {.begin = at,
                  .font = letter == '\n' ? nullptr : &FontFor(letter),
                  .level = _levels[at],
                  .color = _markup.colors[_color].color,
                  .isBlank = bool(u_isWhitespace(letter)),
                  .mayBreakBefore = (_borders[at] & MayBreak) != 0};
    }

    void Close() {
        if (_piece.letters.empty()) return;
        _piece.reading = {uscript_getShortName(_script), _piece.level % 2 == 1};
        _piece.Measure();
        _pieces.push_back(_piece);
    }

    const TextMarkup& _markup;
    std::u16string_view _letters;
    const TextStyle& _style;
    std::vector<uint8_t> _borders;  // flags for the gap before each letter
    std::vector<UBiDiLevel> _levels;

    std::vector<TextPiece> _pieces;
    TextPiece _piece;  // the piece being built
    UScriptCode _script = USCRIPT_COMMON;
    size_t _color = 0;
};

}  // namespace

bool HasPhrases(const TextMarkup& markup) {
    return std::ranges::any_of(markup.letters, IsWrittenWithoutBlanks);
}

std::vector<TextPiece> SplitText(const TextMarkup& markup, const TextStyle& style, LineEnds lineEnds) {
    return Splitter(markup, style, lineEnds).Split();
}
