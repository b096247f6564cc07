#pragma once

#include <cstdint>

class SceneObject;
class UILabel;

// Fills a Common/Piece/PriceButton, or what is built like it, with an item's icon and a count. What the player is short
// of turns red.
void ShowPrice(SceneObject& piece, int itemId, int64_t count);
void ColorPrice(UILabel& price, bool isShort);  // of one that stands elsewhere
