#include "client/frame/scrolling/MapCamera.h"

#include <numbers>

#include "engine/controls/UIScrollView.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"

namespace {

// Returns half the width that a field of view covers at distance 1.
float Width(float degrees) {
    return std::tan(degrees * std::numbers::pi_v<float> / 360);
}

}  // namespace

void MapCamera::Fields(FieldReader& fields) {
    fields("fieldOfView", _fieldOfView);
}

void MapCamera::SetFieldOfView(float fieldOfView) {
    _fieldOfView = fieldOfView;
    float scale = Width(wholeView) / Width(fieldOfView), before = Object().Scale().x;
    Object().SetScale(scale);
    auto* view = Object().GetBelow<UIScrollView>();
    if (!view) return;
    // Keep the clip region's size on the screen, so that the map can still be dragged to its ends.
    view->Panel().SetClip(view->Panel().ClipCenter(), view->Panel().ClipSize() * (before / scale));
    view->RestrictWithinBounds(true);
}
