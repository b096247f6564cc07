#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Moves its object from one place to another in arcs, and may let it bounce at the end. It stays for the next move.
class TweenJump : public Component {
public:
    struct Jump {
        float duration = 1;
        Vec2 start{}, end{};
        float height = 0;  // of each arc; below 0 they bend the other way
        int jumps = 1;
        float delay = 0;
        int bounce = 0;           // how often it bounces, each time lower and shorter
        bool isWorldPos = false;  // else the places are within the parent
    };
    // They hand back _userData1 and _userData2, which are the caller's.
    using TweenJumpBounceDelegate = Callback<void(SceneObject&, int bounce, int userData1, int userData2)>;
    using TweenJumpEndDelegate = Callback<void(SceneObject&, int userData1, int userData2)>;

    static TweenJump& Get(SceneObject& target);  // added when there is none
    static TweenJump& Begin(SceneObject& target, const Jump& jump);
    static void Remove(SceneObject& target);

    void SetEndPos(Vec2 endPos) { _endPos = endPos - _startPosition; }  // also on the way
    Vec2 GetEndPos() const { return _startPosition + _endPos; }
    void SetWidth() { _isWidth = true; }            // the arcs bend to the side
    void SetAcceleration(float accelerationValue);  // up to so many times faster than at first
    void StopJump() { _isJump = false; }            // where it is, without a call
    bool IsDone() const { return !_isJump; }

    void SetBounceDelegate(TweenJumpBounceDelegate bounceDelegate) { _bounceDelegate = std::move(bounceDelegate); }
    void SetEndDelegate(TweenJumpEndDelegate endDelegate) { _endDelegate = std::move(endDelegate); }

    void Update() override;

    int _userData1 = 0, _userData2 = 0;

private:
    void SetJump(const Jump& jump);
    Vec2 Position() const;
    void SetPosition(Vec2 position);
    float Progress();
    void Bounce();

    TweenJumpBounceDelegate _bounceDelegate;
    TweenJumpEndDelegate _endDelegate;
    Jump _jump;
    Vec2 _startPosition;  // goes along with whatever else moves the object
    Vec2 _endPos;         // seen from the start
    Vec2 _previousPos;
    float _elapsed = 0, _acceleration = 0, _accelerationValue = 0;
    bool _isWidth = false, _isAcceleration = false, _isJump = false;
};
