#include "engine/widgets/UIPanel.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/DrawList.h"

namespace {

uint64_t panelsMade = 0;

// Does the work of ConstrainOffset for one axis. Content that is smaller than the region only has to lie inside it.
float Constrain(float contentMin, float contentMax, float regionMin, float regionMax) {
    if (contentMax - contentMin <= regionMax - regionMin) {
        if (contentMin < regionMin) return regionMin - contentMin;
        if (contentMax > regionMax) return regionMax - contentMax;
        return 0;
    }
    if (contentMin > regionMin) return regionMin - contentMin;
    if (contentMax < regionMax) return regionMax - contentMax;
    return 0;
}

}  // namespace

UIPanel::UIPanel() : _made(++panelsMade) {}

void UIPanel::Fields(FieldReader& fields) {
    fields("depth", _depth);
    fields("alpha", _alpha);
    fields("clip", _clipSize);
    fields("clipCenter", _clipCenter);
}

void UIPanel::SetDepth(int depth) {
    if (_depth == depth) return;
    _depth = depth;
    DrawList::OrderChanged();
}

Rect UIPanel::WorldClip() const {
    SceneObject* above = Object().Parent();
    UIPanel* parent = above ? above->GetInParents<UIPanel>() : nullptr;
    Rect clip = parent ? parent->WorldClip() : Rect{{-INFINITY, -INFINITY}, {INFINITY, INFINITY}};
    return IsClipping() ? clip.Intersection(Object().World().Bounds(ClipRegion())) : clip;
}

Vec2 UIPanel::ConstrainOffset(const Rect& content) const {
    if (content.IsEmpty()) return {};
    Rect region = ClipRegion();
    return {Constrain(content.min.x, content.max.x, region.min.x, region.max.x),
            Constrain(content.min.y, content.max.y, region.min.y, region.max.y)};
}
