#pragma once

#include "engine/animation/SkeletonPlayer.h"
#include "engine/objects/Callback.h"
#include "engine/widgets/UIWidget.h"

// An animated cut-out figure. Its feet are at the object's position; the widget's size is the box around the figure at
// rest.
class UISkeleton : public UIWidget {
public:
    static constexpr AnimationStage Stage = AnimationStage::Skeleton;

    // Reads attributes such as these:
    //   figure="Character/Maren" skin="normal" animation="idle" mirrored="true"
    void Fields(FieldReader& fields) override;

    // Replaces the figure with another one, at rest. The handlers stay. Without data, nothing is shown.
    void SetFigure(const std::string& path, const std::string& skin = "normal");
    void SetData(Shared<const SkeletonData> data, const std::string& skin = "normal");
    const Shared<const SkeletonData>& Data() const { return _player.Data(); }

    // Plays one animation at a time, from the beginning even if it is already playing.
    void Play(std::string_view animation, bool isLoop) { _player.Set(animation, isLoop); }
    void Stop() { _player.Clear(); }  // the figure keeps its current pose
    const std::string& Current() const { return _player.Current(); }
    bool Has(std::string_view animation) const { return _player.Has(animation); }
    float Duration(std::string_view animation) const { return _player.Duration(animation); }  // 0 if it doesn't exist
    float TimeScale() const { return _player.TimeScale(); }
    void SetTimeScale(float timeScale) { _player.SetTimeScale(timeScale); }

    // The handler is called when an animation that doesn't loop has ended. There is only one handler; setting an empty
    // one removes it.
    void OnComplete(Callback<void()> handler);
    // The handler gets the events of an animation, each with a name and a value.
    void OnEvent(Callback<void(const SkeletonAnimation::Event&)> handler);

    bool IsMirrored() const { return _isMirrored; }
    void SetMirrored(bool isMirrored);

    // From now on, a separate child widget draws this slot, so that it can lie below other figures. Returns that
    // widget, or nullptr if the figure shows nothing in the slot.
    UIWidget* DrawApart(const std::string& slot);

    void Animate() override;
    void Draw(Canvas& canvas, const Color& color) override;

private:
    class SlotApart;

    void FitBox();
    bool IsApart(const SkeletonPose::Sheet& sheet) const;
    void DrawSheets(Canvas& canvas, const Color& color, bool isApart);

    SkeletonPlayer _player;
    Rect _rest;  // the box around the figure at rest
    bool _isMirrored = false;
    std::string _slotApart;
};
