#pragma once

#include "engine/objects/Component.h"

class UILabel;

// For developers, on a label: how many frames the last second had.
class DrawFPS : public Component {
public:
    void Created() override;
    void Update() override;

private:
    Ref<UILabel> _text;
    int _fps = 0;  // of this second
    double _time = 0;
};
