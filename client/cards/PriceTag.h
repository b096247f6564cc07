#pragma once

#include <cstdint>

class SceneObject;
class UILabel;

// Shows an item's icon and a count on a Common/Piece/PriceButton, or on any object that is built like one. The count is
// red if the player has less than that.
void ShowPrice(SceneObject& piece, int itemId, int64_t count);
void ColorPrice(UILabel& price, bool isShort);  // for prices shown in other places
