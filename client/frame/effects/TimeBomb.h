#pragma once

#include "engine/objects/Component.h"

// Destroys its object after a while.
class TimeBomb : public Component {
public:
    void SetTime(float time) { _time = time; }
    void StartBomb() { _isStart = true; }

    void Fields(FieldReader& fields) override;
    void Update() override;

    float _time = 0;  // seconds until the object is destroyed, counted from StartBomb

private:
    bool _isStart = false;
};
