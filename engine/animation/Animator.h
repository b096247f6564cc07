#pragma once

#include "engine/animation/SkeletonPlayer.h"
#include "engine/widgets/UIWidget.h"

// Moves a figure whose parts are objects of their own: each slot is a child with its name, which can be coloured,
// hidden or looked up like any other. It is in one named state at a time. Where a figure only has to be seen and moved,
// UISkeleton is the lighter way.
class Animator : public Component {
public:
    static constexpr AnimationStage Stage = AnimationStage::Skeleton;

    //   figure="Character/Gobbler" skin="normal" prefix="Gobbler_"
    // A state plays the animation of its name with the prefix before it.
    void Fields(FieldReader& fields) override;
    void Created() override;

    const std::vector<std::shared_ptr<const SkeletonAnimation>>& Clips() const;

    void Play(const std::string& state);  // from its beginning
    const std::string& State() const { return _state; }
    bool IsLooping() const;
    // How often the state has run through: 1 and more once it was seen whole.
    float NormalizedTime() const { return _player.Progress(); }
    float Speed() const { return _player.TimeScale(); }
    void SetSpeed(float speed) { _player.SetTimeScale(speed); }  // 0 stops

    void Animate() override;

private:
    class Part;

    void ShowPose();

    std::string _figure, _skin = "normal", _prefix, _state;
    SkeletonPlayer _player;
    std::vector<Ref<Part>> _parts;  // by slot
};
