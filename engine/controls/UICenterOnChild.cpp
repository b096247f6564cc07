#include "engine/controls/UICenterOnChild.h"

#include "engine/controls/Springs.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr float springStrength = 8;

}  // namespace

void UICenterOnChild::Created() {
    _scrollView = Object().GetInParents<UIScrollView>();
    if (_scrollView) _scrollView->onDragEnded = {this, &UICenterOnChild::Recenter};
}

Vec2 UICenterOnChild::OffsetToCenter(const SceneObject& child) const {
    Vec2 place = _scrollView->Object().World().Inverse().Point(child.WorldPosition());
    Vec2 delta = _scrollView->Panel().ClipRegion().Center() - place;
    return {_scrollView->CanMoveHorizontally() ? delta.x : 0, _scrollView->CanMoveVertically() ? delta.y : 0};
}

void UICenterOnChild::Recenter() {
    if (!_scrollView) return;
    Vec2 coasting = _scrollView->CoastingDistance();
    SceneObject* nearest = nullptr;
    float least = INFINITY;
    for (auto* child : Object().Children()) {
        float distance = (OffsetToCenter(*child) - coasting).Length();
        if (!child->IsActive() || distance >= least) continue;
        nearest = child;
        least = distance;
    }
    if (nearest) CenterOn(*nearest);
}

void UICenterOnChild::CenterOn(SceneObject& child) {
    if (!_scrollView) return;
    _centered = child;
    _scrollView->momentum = {};
    SceneObject& view = _scrollView->Object();
    SpringPanel::Begin(view, view.Position() + OffsetToCenter(child), springStrength);
    onCenter(child);
}
