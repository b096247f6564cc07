#pragma once

#include "engine/objects/Component.h"

// A figure that SpriteFadeEffect can fade as a whole. Figures in a popup don't need this, because they fade with the
// popup.
class FadeColorView : public Component {
public:
    virtual void FadeColor(float alpha) = 0;  // `alpha` ranges from 1 to 255
};
