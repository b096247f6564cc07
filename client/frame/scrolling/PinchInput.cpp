#include "client/frame/scrolling/PinchInput.h"

#include "engine/controls/UIScrollView.h"
#include "engine/input/Touches.h"

void PinchInput::Update() {
    auto touches = Touches::All();
    auto isLifted = [](const Touch& touch) { return touch.phase == Touch::Ended || touch.phase == Touch::Canceled; };
    if (touches.size() < 2 || (touches.size() == 2 && std::any_of(touches.begin(), touches.end(), isLifted)))
        return EndPinch();
    if (touches.size() > 2 || IsBlocked()) return;

    const Touch &first = touches[0], &second = touches[1];
    if (first.phase != Touch::Moved || second.phase != Touch::Moved) return;
    if (_scrollView && _scrollView->IsEnabled()) {
        _scrollView->SetEnabled(false);
        _isHolding = true;
    }
    Vec2 apart = first.position - second.position, before = apart - (first.delta - second.delta);
    float way = (apart.Length() - before.Length()) * _touchFactor;
    if (way != 0 && Spread(way)) _isScaling = true;
}

void PinchInput::EndPinch() {
    if (std::exchange(_isHolding, false) && _scrollView) {
        _scrollView->SetEnabled(true);
        // If the content was dragged past its end when the pinch began, it is still there, so move it back.
        _scrollView->RestrictWithinBounds(false);
    }
    if (std::exchange(_isScaling, false)) PinchEnded();
}
