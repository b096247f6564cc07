#pragma once

#include "engine/animation/SkeletonPlayer.h"
#include "engine/widgets/UIWidget.h"

// Animates a figure whose parts are separate objects: each slot becomes a child of the same name, which can be
// coloured, hidden or looked up like any other object. The figure is in one named state at a time. For figures that
// only need to be shown and animated, UISkeleton is cheaper.
class Animator : public Component {
public:
    static constexpr AnimationStage Stage = AnimationStage::Skeleton;

    // Reads attributes such as these:
    //   figure="Character/Rufus" skin="normal"
    // With prefix="battle_", the state "idle" would play the animation "battle_idle".
    void Fields(FieldReader& fields) override;
    void Created() override;

    const std::vector<std::shared_ptr<const SkeletonAnimation>>& Clips() const;

    void Play(const std::string& state);  // starts from the beginning
    const std::string& State() const { return _state; }
    bool IsLooping() const;
    // Progress of the state's animation: 0.5 is halfway, 1 or more means that it has played through at least once.
    float NormalizedTime() const { return _player.Progress(); }
    float Speed() const { return _player.TimeScale(); }
    void SetSpeed(float speed) { _player.SetTimeScale(speed); }  // 0 pauses the animation

    void Animate() override;

private:
    class Part;

    void ShowPose();

    std::string _figure, _skin = "normal", _prefix, _state;
    SkeletonPlayer _player;
    std::vector<Ref<Part>> _parts;  // indexed by slot
};
