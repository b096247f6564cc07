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

Vec2 UICenterOnChild::WayToCenter(const SceneObject& child) const {
    Vec2 place = _scrollView->Object().World().Inverse().Point(child.WorldPosition());
    Vec2 way = _scrollView->Panel().ClipRegion().Center() - place;
    return {_scrollView->CanMoveHorizontally() ? way.x : 0, _scrollView->CanMoveVertically() ? way.y : 0};
}

void UICenterOnChild::Recenter() {
    if (!_scrollView) return;
    Vec2 coasting = _scrollView->CoastingWay();
    SceneObject* nearest = nullptr;
    float least = INFINITY;
    for (auto* child : Object().Children()) {
        float distance = (WayToCenter(*child) - coasting).Length();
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
    SpringPanel::Begin(view, view.Position() + WayToCenter(child), springStrength);
    onCenter(child);
}
