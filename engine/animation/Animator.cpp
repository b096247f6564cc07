#include "engine/animation/Animator.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

// Draws one slot of the figure. The colour that the animation gives the slot is multiplied by the widget's own.
class Animator::Part : public UIWidget {
public:
    void Show(const SkeletonPose::Sheet& sheet, int depth) {
        _sheet = sheet;
        SetDepth(depth);
    }
    void Hide() { _sheet.reset(); }

    void Draw(Canvas& canvas, const Color& color) override {
        if (_sheet) _sheet->Draw(canvas, Object().World(), color);
    }

private:
    std::optional<SkeletonPose::Sheet> _sheet;
};

void Animator::Fields(FieldReader& fields) {
    fields("figure", _figure);
    fields("skin", _skin);
    fields("prefix", _prefix);
}

void Animator::Created() {
    _player.Show(SkeletonData::Get(_figure), _skin);
    for (const auto& slot : _player.Data()->Slots()) _parts.push_back(Object().Create(slot.name).Add<Part>());
    ShowPose();
}

const std::vector<std::shared_ptr<const SkeletonAnimation>>& Animator::Clips() const {
    return _player.Data()->Animations();
}

void Animator::Play(const std::string& state) {
    _state = state;
    _player.Set(_prefix + state, IsLooping());
}

bool Animator::IsLooping() const {
    auto* clip = _player.Data()->FindAnimation(_prefix + _state);
    return clip && clip->isLoop;
}

void Animator::Animate() {
    _player.Update(Time::Delta());
    ShowPose();
}

void Animator::ShowPose() {
    for (auto& part : _parts)
        if (part) part->Hide();
    int depth = 0;
    for (const auto& sheet : _player.Pose().Sheets())
        if (auto& part = _parts[sheet.part->slot]) part->Show(sheet, depth++);
}
