#pragma once

#include "engine/Component.h"

// A figure that can fade as a whole, such as one that leaves with its popup.
class FadeColorView : public Component {
public:
    virtual void FadeColor(float alpha) = 0;  // 1 to 255
};
