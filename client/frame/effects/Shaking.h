#pragma once

#include "engine/objects/Component.h"

// Shakes its object around its usual position.
class Shaking : public Component {
public:
    // If the object is already shaking, it first returns to its usual position.
    static Shaking& Add(SceneObject& target);

    void Init();  // takes the current position as the usual one
    void StartShaking(float time, float shakeAmount);
    void StopShaking();
    void Freeze(bool freezeX, bool freezeY);

    void Update() override;

private:
    bool _shaking = false;
    float _time = 0;  // seconds until the shaking stops
    float _shakeAmount = 0.7f;
    Vec2 _originalPos;
    Vec2 _free{1, 1};
};
