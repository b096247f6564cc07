#pragma once

#include <string>

#include "engine/objects/Component.h"

class UIButton;

// Makes the buttons at or below its object open a help page. The page is made from the template `_prefab` in the folder
// `_path` or, without a `_prefab`, shows the text `_msg`.
class AttachGuide : public Component {
public:
    int _msg = 0;
    std::string _path, _prefab;
    bool _isLock = false;  // while true, the buttons do nothing

    void Fields(FieldReader& fields) override;
    void Created() override;
    void Message(UIButton& button);

private:
    void Attach();
};
