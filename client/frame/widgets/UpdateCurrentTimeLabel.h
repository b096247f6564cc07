#pragma once

#include "client/frame/widgets/UpdateTimeLabel.h"

// Shows the date and time on its label, in the time zone that belongs to the player's language.
class UpdateCurrentTimeLabel : public UpdateTimeLabel {
public:
    static UpdateCurrentTimeLabel& Add(SceneObject& obj);  // returns the existing one if there is one

    void UpdateTime() override;
};
