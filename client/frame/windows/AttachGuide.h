#pragma once

#include <string>

#include "engine/objects/Component.h"

class UIButton;

// Makes the buttons below its object open a help page: a text, or a template of its own.
class AttachGuide : public Component {
public:
    int _msg = 0;
    std::string _path, _prefab;
    bool _isLock = false;  // the button does nothing for now

    void Fields(FieldReader& fields) override;
    void Created() override;
    void Message(UIButton& button);

private:
    void Attach();
};
