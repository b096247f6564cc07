#include "client/frame/scrolling/PinchZoom3D.h"

#include "client/frame/scrolling/MapCamera.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/controls/UIScrollView.h"
#include "engine/input/TouchMessages.h"

void PinchZoom3D::Init(MapCamera& camera, UIScrollView* scrollView) {
    _camera = camera;
    _scrollView = scrollView;
    _fieldOfView = camera.FieldOfView();
}

void PinchZoom3D::ChangeValue(float minValue, float maxValue) {
    _minValue = minValue;
    _maxValue = maxValue;
}

void PinchZoom3D::UpdateView(float delta) {
    _fieldOfView = Clamp(_fieldOfView + delta, _minValue, _maxValue);
    if (_camera) _camera->SetFieldOfView(_fieldOfView);
}

// Zooms in when the fingers move apart.
bool PinchZoom3D::Spread(float way) {
    TouchMessages::CancelClick();  // the first finger may be on a stage, which must not open
    UpdateView(-way);
    return true;
}

bool PinchZoom3D::IsBlocked() const {
    return !_camera || PopupManager::Instance().CheckOpenPopup() || MsgBox::Instance().IsMsgBoxOpen();
}
