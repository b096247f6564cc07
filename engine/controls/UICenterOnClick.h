#pragma once

#include "engine/objects/Component.h"

// A click on its object centres the child of a UICenterOnChild in which it stands.
class UICenterOnClick : public Component {
public:
    void OnClick() override;
};
