#include "engine/controls/UIDragScrollView.h"

#include "engine/controls/UIScrollView.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/SceneObject.h"

void UIDragScrollView::Created() {
    if (!scrollView) scrollView = Object().GetInParents<UIScrollView>();
}

// If the touched row disappears during a drag, the scroll view takes over the touch, and the list keeps following the
// finger.
void UIDragScrollView::Disabled() {
    if (scrollView && scrollView->IsDragging()) TouchMessages::HandOver(Object(), scrollView->Object());
}

void UIDragScrollView::OnPress(bool isPressed) {
    if (scrollView) scrollView->Press(isPressed);
}

void UIDragScrollView::OnDrag(Vec2 delta) {
    if (scrollView) scrollView->Drag(delta);
}

void UIDragScrollView::OnScroll(float notches) {
    if (scrollView && scrollView->IsActive()) scrollView->OnScroll(notches);
}
