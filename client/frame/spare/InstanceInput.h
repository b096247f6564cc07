#pragma once

#include <string>

#include "engine/objects/SingleComponent.h"

class UIInput;
class UILabel;

// An invisible input field, for code that needs the keyboard but shows the text in its own way.
class InstanceInput : public SingleComponent<InstanceInput, Component> {
public:
    static InstanceInput& Instance();

    void Reset();
    void Select();                                  // brings up the keyboard
    void SetOnSubmit(Callback<void()> inputEvent);  // replaces all earlier callbacks
    UILabel& GetLabel() const;
    UIInput& GetInput() const;
    std::string GetString() const;

    void Created() override;

private:
    Ref<UILabel> _label;
    Ref<UIInput> _input;
};
