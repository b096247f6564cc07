#pragma once

#include "engine/objects/Component.h"

class UILabel;

// For developers: shows on its label how many frames the last second had.
class DrawFPS : public Component {
public:
    void Created() override;
    void Update() override;

private:
    Ref<UILabel> _text;
    int _fps = 0;  // frames counted in this second
    double _time = 0;
};
