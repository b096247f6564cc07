#include "engine/controls/UIDragScrollView.h"

#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"

void UIDragScrollView::Created() {
    if (!scrollView) scrollView = Object().GetInParents<UIScrollView>();
}

void UIDragScrollView::OnPress(bool isPressed) {
    if (scrollView) scrollView->Press(isPressed);
}

void UIDragScrollView::OnDrag(Vec2 way) {
    if (scrollView) scrollView->Drag(way);
}

void UIDragScrollView::OnScroll(float notches) {
    if (scrollView && scrollView->IsActive()) scrollView->OnScroll(notches);
}
