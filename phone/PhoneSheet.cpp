#include "phone/PhoneSheet.h"

#include "engine/controls/UIButton.h"
#include "engine/input/Input.h"

void PhoneSheet::Update() {
    if (!_takesBackKey || !Input::IsReleased(Key::Back)) return;
    auto* close = Object().Find("Close");
    if (close && close->IsActive()) close->Need<UIButton>().OnClick();
}
