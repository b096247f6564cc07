#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

// An effect of small pieces that burst out of this object, wait, and then fly to a target.
class BulletEffect : public Component {
public:
    using BulletEffectDelegate = Callback<void()>;

    // If target is null, the pieces fly to the target of the last Play. The callback runs when all pieces have arrived.
    void Play(SceneObject* target, BulletEffectDelegate callback);

    // Attributes in templates, for example:
    //   bullets="Pieces" showEffect="Glow" finishEffect="Hit"      children; the first holds the pieces
    //   appearRangeStart="-90 -60" appearRangeEnd="90 60" appearHeight="30" appearDuration="0.3 0.5" appearAcceleration
    //   targetDelay="0.5" targetHeight="80" targetDuration="0.3 0.5" targetAcceleration finishEffectRepeatTime="0.2"
    void Fields(FieldReader& fields) override;
    void Created() override;
    void Update() override;

    std::vector<Ref<SceneObject>> _bulletList;
    Ref<SceneObject> _showEffect, _target, _finishEffect;
    Vec2 _appearRangeStart, _appearRangeEnd;
    Vec2 _appearDurationRange{0.3f, 0.5f}, _targetDurationRange{0.3f, 0.5f};  // shortest and longest, in seconds
    float _appearHeight = 0, _appearAcceleration = 0;
    float _targetDelay = 0.5f, _targetHeight = 0, _targetAcceleration = 0;
    float _finishEffectRepeatTime = 0.2f;

private:
    void EndAppear(SceneObject& bullet, int, int);
    void EndTarget(SceneObject& bullet, int, int);

    BulletEffectDelegate _callback;
    std::string _bulletsName, _showEffectName, _finishEffectName;
    Vec2 _targetPosition;  // last known position, as the target may disappear while the pieces fly
    size_t _endBulletCount = 0;
    float _finishTime = 0;
};
