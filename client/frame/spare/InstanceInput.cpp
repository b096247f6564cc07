#include "client/frame/spare/InstanceInput.h"

#include "client/frame/windows/SceneBase.h"
#include "engine/controls/UIInput.h"
#include "engine/widgets/UILabel.h"

InstanceInput& InstanceInput::Instance() {
    return InstanceBelow(&SceneBase::CurrentRoot, "InstantInput");
}

void InstanceInput::Created() {
    constexpr int maxTextLength = 16;
    Object().SetPosition({0, 5000});
    _label = Object().Add<UILabel>();
    _input = Object().Add<UIInput>();
    _input->SetLabel(*_label);
    _input->characterLimit = maxTextLength;
}

void InstanceInput::Reset() {
    _input->SetValue("");
}

void InstanceInput::Select() {
    _input->Select();
}

void InstanceInput::SetOnSubmit(Callback<void()> inputEvent) {
    _input->onSubmit = {std::move(inputEvent)};
}

UILabel& InstanceInput::GetLabel() const {
    return *_label;
}

UIInput& InstanceInput::GetInput() const {
    return *_input;
}

std::string InstanceInput::GetString() const {
    return _label->Text();
}
