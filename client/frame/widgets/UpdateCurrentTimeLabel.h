#pragma once

#include "client/frame/widgets/UpdateTimeLabel.h"

// On a label: the date and time, as they are where the player's language is spoken.
class UpdateCurrentTimeLabel : public UpdateTimeLabel {
public:
    static UpdateCurrentTimeLabel& Add(SceneObject& obj);  // or the one that the object has

    void UpdateTime() override;
};
