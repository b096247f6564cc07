#pragma once

#include "engine/objects/Geometry.h"

class SceneObject;
class ScrollItem;
class UIScrollView;

namespace Util {

// Scrolls until `form` is where the panel's origin was before any scrolling, or as close to that place as the ends of
// the content allow. ignoreCalculateConstrain ignores those ends. With isSpring the list glides there, otherwise it
// jumps.
void MoveScrollView(UIScrollView& scroll, const SceneObject& form, bool ignoreCalculateConstrain = false,
                    bool isSpring = true);
// Moves the list's panel from position `before` to position `move`, with the same options.
void MoveScrollView(UIScrollView& scroll, Vec2 before, Vec2 move, bool ignoreCalculateConstrain = false,
                    bool isSpring = true);
// If the list's edge cuts off `form`, scrolls just far enough to show all of it.
void ScrollIntoView(UIScrollView& scroll, const SceneObject& form);

// Does the same as MoveScrollView for a ScrollItem, whose content moves while the panel stands still.
void MoveScrollItem(ScrollItem& scroll, const SceneObject& form, bool ignoreCalculateConstrain = false,
                    bool isSpring = true);

}  // namespace Util
