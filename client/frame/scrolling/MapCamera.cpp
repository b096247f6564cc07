#include "client/frame/scrolling/MapCamera.h"

#include <numbers>

#include "engine/controls/UIScrollView.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"

namespace {

// How wide a field of view is at one step's distance.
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
    // The region stays as large on the screen, so that the map can still be dragged to its ends.
    view->Panel().SetClip(view->Panel().ClipCenter(), view->Panel().ClipSize() * (before / scale));
    view->RestrictWithinBounds(true);
}
