#pragma once

#include "engine/text/TextMarkup.h"
#include "engine/text/TextPiece.h"
#include "engine/text/TextStyle.h"

// In Chinese and Japanese a line may end after almost any character, and in Thai after any word, but all three read
// better if lines end between phrases.
enum class LineEnds { BetweenPhrases, AfterAnyLetter };

bool HasPhrases(const TextMarkup& markup);

// Splits text wherever font, script, direction, colour or link change, and wherever a line may end.
// The pieces are in reading order. Their letters point into `markup`, which has to outlive them.
std::vector<TextPiece> SplitText(const TextMarkup& markup, const TextStyle& style, LineEnds lineEnds);
