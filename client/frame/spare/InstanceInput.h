#pragma once

#include <string>

#include "engine/objects/SingleComponent.h"

class UIInput;
class UILabel;

// A field that nobody sees, for who wants the keyboard and shows the text in another way.
class InstanceInput : public SingleComponent<InstanceInput, Component> {
public:
    static InstanceInput& Instance();

    void Reset();
    void Select();                                  // brings up the keyboard
    void SetOnSubmit(Callback<void()> inputEvent);  // in place of all others
    UILabel& GetLabel() const;
    UIInput& GetInput() const;
    std::string GetString() const;

    void Created() override;

private:
    Ref<UILabel> _label;
    Ref<UIInput> _input;
};
