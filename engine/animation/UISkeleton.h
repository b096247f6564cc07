#pragma once

#include "engine/animation/SkeletonPlayer.h"
#include "engine/objects/Callback.h"
#include "engine/widgets/UIWidget.h"

// A cut-out figure that moves. The object's place is its feet, the widget's size the box round the figure at rest.
class UISkeleton : public UIWidget {
public:
    static constexpr AnimationStage Stage = AnimationStage::Skeleton;

    //   figure="Character/Maren" skin="normal" animation="idle" mirrored="true"
    void Fields(FieldReader& fields) override;

    // Starts anew, at rest. The handlers stay. Without data nothing is shown.
    void SetFigure(const std::string& path, const std::string& skin = "normal");
    void SetData(Shared<const SkeletonData> data, const std::string& skin = "normal");
    const Shared<const SkeletonData>& Data() const { return _player.Data(); }

    // One animation at a time; it starts from the beginning, also when it plays already.
    void Play(std::string_view animation, bool isLoop) { _player.Set(animation, isLoop); }
    void Stop() { _player.Clear(); }  // the figure stays as it stands
    const std::string& Current() const { return _player.Current(); }
    bool Has(std::string_view animation) const { return _player.Has(animation); }
    float Duration(std::string_view animation) const { return _player.Duration(animation); }  // 0 for one it lacks
    float TimeScale() const { return _player.TimeScale(); }
    void SetTimeScale(float timeScale) { _player.SetTimeScale(timeScale); }

    // When an animation that does not loop has ended. There is one handler; an empty one detaches it.
    void OnComplete(Callback<void()> handler);
    // What an animation tells the game: a name and a text.
    void OnEvent(Callback<void(const SkeletonAnimation::Event&)> handler);

    bool IsMirrored() const { return _isMirrored; }
    void SetMirrored(bool isMirrored);

    // From now on a widget of its own draws that slot, a child of this one, so that it can lie below other figures.
    // None for a figure that shows nothing there.
    UIWidget* DrawApart(const std::string& slot);

    void Animate() override;
    void Draw(Canvas& canvas, const Color& color) override;

private:
    class SlotApart;

    void FitBox();
    bool IsApart(const SkeletonPose::Sheet& sheet) const;
    void DrawSheets(Canvas& canvas, const Color& color, bool isApart);

    SkeletonPlayer _player;
    Rect _rest;  // the box round the figure at rest
    bool _isMirrored = false;
    std::string _slotApart;
};
