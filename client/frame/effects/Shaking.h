#pragma once

#include "engine/objects/Component.h"

// Shakes its object about the place where it stands.
class Shaking : public Component {
public:
    // One that shakes already goes back to its place first.
    static Shaking& Add(SceneObject& target);

    void Init();  // here is its place
    void StartShaking(float time, float shakeAmount);
    void StopShaking();
    void Freeze(bool freezeX, bool freezeY);

    void Update() override;

private:
    bool _shaking = false;
    float _time = 0;  // that is left
    float _shakeAmount = 0.7f;
    Vec2 _originalPos;
    Vec2 _free{1, 1};
};
