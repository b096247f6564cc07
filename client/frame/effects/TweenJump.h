#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Moves its object from one place to another in arcs, with optional bounces at the end. The component stays on the
// object for the next move.
class TweenJump : public Component {
public:
    struct Jump {
        float duration = 1;
        Vec2 start{}, end{};
        float height = 0;  // height of each arc; a negative height bends the arcs the other way
        int jumps = 1;
        float delay = 0;
        int bounce = 0;           // number of bounces at the end, each lower and shorter than the last
        bool isWorldPos = false;  // whether start and end are in world space rather than relative to the parent
    };
    // Both delegates receive _userData1 and _userData2, which the caller can set to anything.
    using TweenJumpBounceDelegate = Callback<void(SceneObject&, int bounce, int userData1, int userData2)>;
    using TweenJumpEndDelegate = Callback<void(SceneObject&, int userData1, int userData2)>;

    static TweenJump& Get(SceneObject& target);  // adds one if there is none
    static TweenJump& Begin(SceneObject& target, const Jump& jump);
    static void Remove(SceneObject& target);

    void SetEndPos(Vec2 endPos) { _endPos = endPos - _startPosition; }  // also works during a move
    Vec2 GetEndPos() const { return _startPosition + _endPos; }
    void SetWidth() { _isWidth = true; }  // makes the arcs bend to the side
    // The speed grows during the move, up to 1 + accelerationValue times the initial speed.
    void SetAcceleration(float accelerationValue);
    void StopJump() { _isJump = false; }  // stops the object where it is, without calling a delegate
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
    Vec2 _startPosition;  // shifts when something else moves the object
    Vec2 _endPos;         // relative to _startPosition
    Vec2 _previousPos;
    float _elapsed = 0, _acceleration = 0, _accelerationValue = 0;
    bool _isWidth = false, _isAcceleration = false, _isJump = false;
};
