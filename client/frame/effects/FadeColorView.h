#pragma once

#include "engine/objects/Component.h"

// A figure that SpriteFadeEffect can fade as a whole. With its popup it fades by itself.
class FadeColorView : public Component {
public:
    virtual void FadeColor(float alpha) = 0;  // 1 to 255
};
