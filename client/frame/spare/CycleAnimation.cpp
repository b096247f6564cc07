#include "client/frame/spare/CycleAnimation.h"

#include "engine/animation/Tweens.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIGrid.h"

namespace {

constexpr float secondsBetween = 5;
constexpr float stepX = -286;

}  // namespace

void CycleAnimation::StartAnim() {
    auto* grid = Object().Get<UIGrid>();
    _isLoop = grid && Object().ChildCount() > 1;
    if (!_isLoop) return;
    grid->Reposition();
    if (!IsInvoking(&CycleAnimation::Roll)) Invoke(&CycleAnimation::Roll, secondsBetween);
}

void CycleAnimation::StopAnim() {
    _isLoop = false;
    CancelInvoke(&CycleAnimation::Roll);
}

void CycleAnimation::Roll() {
    if (Object().Get<UIGrid>()->ChildList().size() < 2) return;
    TweenPosition::Begin(Object(), 1, {stepX, Object().Position().y}).onEnd = {this, &CycleAnimation::OnFinished};
}

void CycleAnimation::OnFinished() {
    auto& grid = *Object().Get<UIGrid>();
    auto shown = grid.ChildList();
    if (!shown.empty()) shown.front()->MoveTo(Object().ChildCount() - 1);
    grid.Reposition();
    Object().SetPosition({0, Object().Position().y});
    if (_isLoop) Invoke(&CycleAnimation::Roll, secondsBetween);
}
