#include "engine/animation/UISkeleton.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

// Draws the slot chosen by DrawApart, in the figure's colour. The alpha of `color` already includes the figure's.
class UISkeleton::SlotApart : public UIWidget {
public:
    void Draw(Canvas& canvas, const Color& color) override {
        auto& figure = Object().Parent()->Need<UISkeleton>();
        Color tint = figure.Tint();
        tint.a = color.a;
        figure.DrawSheets(canvas, tint, true);
    }
};

void UISkeleton::Fields(FieldReader& fields) {
    UIWidget::Fields(fields);
    std::string figure, skin = "normal", animation;
    fields("figure", figure);
    fields("skin", skin);
    fields("animation", animation);
    fields("mirrored", _isMirrored);
    if (figure.empty()) return;
    SetFigure(figure, skin);
    if (animation.empty()) return;
    auto* found = Data()->FindAnimation(animation);
    Play(animation, found && found->isLoop);
}

void UISkeleton::SetFigure(const std::string& path, const std::string& skin) {
    SetData(SkeletonData::Get(path), skin);
}

void UISkeleton::SetData(Shared<const SkeletonData> data, const std::string& skin) {
    _player.Show(std::move(data), skin);
    _rest = _player.Pose().Bounds();
    FitBox();
}

void UISkeleton::OnComplete(Callback<void()> handler) {
    _player.OnComplete(handler ? SkeletonPlayer::CompleteHandler(std::move(handler)) : nullptr);
}

void UISkeleton::OnEvent(Callback<void(const SkeletonAnimation::Event&)> handler) {
    _player.OnEvent(handler ? SkeletonPlayer::EventHandler(std::move(handler)) : nullptr);
}

void UISkeleton::SetMirrored(bool isMirrored) {
    if (_isMirrored == isMirrored) return;
    _isMirrored = isMirrored;
    FitBox();
}

void UISkeleton::FitBox() {
    Rect box = _rest;
    if (_isMirrored) box = {{-box.max.x, box.min.y}, {-box.min.x, box.max.y}};
    Vec2 size = box.Size();
    SetSize(size);
    if (size.x > 0 && size.y > 0) SetPivot({-box.min.x / size.x, -box.min.y / size.y});
}

void UISkeleton::Animate() {
    _player.Update(Time::Delta());
}

UIWidget* UISkeleton::DrawApart(const std::string& slot) {
    _slotApart = slot;
    if (std::ranges::none_of(_player.Pose().Sheets(), [this](auto& sheet) { return IsApart(sheet); })) return nullptr;
    if (SceneObject* made = Object().Find(slot)) return made->Get<UIWidget>();
    auto& widget = Object().Create(slot).Add<SlotApart>();
    widget.SetSize({});
    return &widget;
}

bool UISkeleton::IsApart(const SkeletonPose::Sheet& sheet) const {
    return Data()->Slots()[sheet.part->slot].name == _slotApart;
}

void UISkeleton::Draw(Canvas& canvas, const Color& color) {
    DrawSheets(canvas, color, false);
}

void UISkeleton::DrawSheets(Canvas& canvas, const Color& color, bool isApart) {
    Affine figure = Object().World() * Affine::Compose({}, {}, {_isMirrored ? -1.0f : 1.0f, 1});
    for (const auto& sheet : _player.Pose().Sheets())
        if (IsApart(sheet) == isApart) sheet.Draw(canvas, figure, color);
}
