#pragma once

#include "engine/objects/Geometry.h"

class SceneObject;
class ScrollItem;
class UIScrollView;

namespace Util {

// Brings an object in a list into view: its place goes to where the list began, or as near as the ends of the content
// allow, unless they are to be ignored. With a spring one sees the way.
void MoveScrollView(UIScrollView& scroll, const SceneObject& form, bool ignoreCalculateConstrain = false,
                    bool isSpring = true);
// Moves the list's panel between two places of its own.
void MoveScrollView(UIScrollView& scroll, Vec2 before, Vec2 move, bool ignoreCalculateConstrain = false,
                    bool isSpring = true);
// Brings an object that the list's edge cuts into full view, and moves no further than that takes.
void ShowWhole(UIScrollView& scroll, const SceneObject& form);

// MoveScrollView for content that moves by itself, within a panel that stands.
void MoveScrollItem(ScrollItem& scroll, const SceneObject& form, bool ignoreCalculateConstrain = false,
                    bool isSpring = true);

}  // namespace Util
