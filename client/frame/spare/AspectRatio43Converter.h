#pragma once

#include "engine/objects/Component.h"

// Once, when it is made: stretches its object on screens less than twice as high as wide, and moves it inwards.
class AspectRatio43Converter : public Component {
public:
    void Created() override { SetConverter(); }

private:
    void SetConverter();
};
