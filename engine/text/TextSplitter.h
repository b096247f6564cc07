#pragma once

#include "engine/text/TextMarkup.h"
#include "engine/text/TextPiece.h"
#include "engine/text/TextStyle.h"

// Chinese and Japanese may end a line behind any letter and Thai behind any word, but they read better when a line ends
// between phrases.
enum class LineEnds { BetweenPhrases, BehindAnyLetter };

bool HasPhrases(const TextMarkup& markup);

// Splits a text wherever font, script, direction, colour or link change, and wherever a line may end.
// The pieces are in the order of reading and look into the markup's letters.
std::vector<TextPiece> SplitText(const TextMarkup& markup, const TextStyle& style, LineEnds lineEnds);
