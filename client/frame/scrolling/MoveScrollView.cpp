#include "client/frame/scrolling/MoveScrollView.h"

#include "client/frame/scrolling/ScrollItem.h"
#include "engine/controls/Springs.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

namespace {

float Strength(bool isSpring) {
    return isSpring ? 8 : 10'000;  // a strength of 10,000 arrives at once
}

}  // namespace

void Util::MoveScrollView(UIScrollView& scroll, const SceneObject& form, bool ignoreCalculateConstrain, bool isSpring) {
    if (!scroll.IsEnabled()) return;
    const SceneObject& panel = scroll.Panel().Object();
    Vec2 before = panel.Position(), place = panel.World().Inverse().Point(form.WorldPosition());
    Vec2 move{scroll.CanMoveHorizontally() ? -place.x : before.x, scroll.CanMoveVertically() ? -place.y : before.y};
    MoveScrollView(scroll, before, move, ignoreCalculateConstrain, isSpring);
}

void Util::MoveScrollView(UIScrollView& scroll, Vec2 before, Vec2 move, bool ignoreCalculateConstrain, bool isSpring) {
    UIPanel& panel = scroll.Panel();
    Vec2 back;
    if (!ignoreCalculateConstrain) {
        // The distance to the limits can only be measured at the target, so move the content there for a moment.
        scroll.MoveRelative(move - panel.Object().Position());
        back = panel.ConstrainOffset(scroll.Bounds());
    }
    scroll.MoveRelative(before - panel.Object().Position());
    Vec2 target = move + Vec2{scroll.CanMoveHorizontally() ? std::nearbyint(back.x) : 0,
                              scroll.CanMoveVertically() ? std::nearbyint(back.y) : 0};
    SpringPanel::Begin(panel.Object(), target, Strength(isSpring));
}

void Util::ScrollIntoView(UIScrollView& scroll, const SceneObject& form) {
    UIPanel& panel = scroll.Panel();
    const Vec2 missing = panel.ConstrainOffset(WidgetBounds(form, panel.Object()));
    if (missing != Vec2{}) SpringPanel::Begin(panel.Object(), panel.Object().Position() + missing, Strength(true));
}

void Util::MoveScrollItem(ScrollItem& scroll, const SceneObject& form, bool ignoreCalculateConstrain, bool isSpring) {
    if (!scroll.IsEnabled() || !scroll.panelRegion || !scroll.target) return;
    SceneObject& item = scroll.Object();
    Vec2 before = item.Position(), target = -item.World().Inverse().Point(form.WorldPosition()) * item.Scale().x;
    if (!ignoreCalculateConstrain) {
        scroll.MoveRelative(target - before);
        target += scroll.panelRegion->ConstrainOffset(WidgetBounds(*scroll.target, scroll.panelRegion->Object()));
        scroll.MoveRelative(before - item.Position());
    }
    SpringPosition::Begin(item, target, Strength(isSpring));
}
