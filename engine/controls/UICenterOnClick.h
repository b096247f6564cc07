#pragma once

#include "engine/objects/Component.h"

// A click on this object centres the list item that it belongs to: a direct child of the nearest parent with a
// UICenterOnChild.
class UICenterOnClick : public Component {
public:
    void OnClick() override;
};
