#include "client/frame/widgets/IncreaseGauge.h"

#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/controls/UISlider.h"
#include "engine/objects/Template.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"

IncreaseGauge& IncreaseGauge::Add(SceneObject& gameObject) {
    return gameObject.GetOrAdd<IncreaseGauge>();
}

void IncreaseGauge::Created() {
    _slider = Object().Get<UISlider>();
}

void IncreaseGauge::AddData(const std::vector<IncreaseGaugeData>& datas) {
    _increaseList.insert(_increaseList.end(), datas.begin(), datas.end());
}

void IncreaseGauge::SetLabel(UILabel& label) {
    _label = label;
}

void IncreaseGauge::SetPrefab(SceneObject& root, std::shared_ptr<const Template> prefab) {
    _effectRoot = root;
    _effectPrefab = std::move(prefab);
}

void IncreaseGauge::StartIncrease() {
    if (_increaseList.empty()) return _gaugeCallback();
    _index = 0;
    _isPlay = true;
}

void IncreaseGauge::Update() {
    if (!_isPlay || !_slider) return;
    if (_index >= static_cast<int>(_increaseList.size())) {
        _index = -1;
        Ref<IncreaseGauge> self = *this;
        _gaugeCallback();  // the callback may start the gauge again
        if (!self || !_slider) return;
    }
    if (_index < 0 || _index >= static_cast<int>(_increaseList.size())) return;

    const IncreaseGaugeData data = _increaseList[_index];
    _lerpTime = _duration > 0 ? _lerpTime + Time::Delta() / _duration : 1;
    Show(data, std::min(_lerpTime, 1.0f));
    if (_lerpTime < 1) return;

    _lerpTime = 0;
    ++_index;
    if (data._end < data._max) return;
    PlayEffect();
    if (data._value > 0) _gaugeMaxCallback(data._value);
}

void IncreaseGauge::Show(const IncreaseGaugeData& data, float progress) {
    float value = float(data._start) + float(data._end - data._start) * progress;
    _slider->SetValue(data._max > 0 ? value / float(data._max) : 0);
    // A float isn't precise enough for the final value at high levels.
    int64_t shown = progress < 1 ? static_cast<int64_t>(value) : data._end;
    if (_label) _label->SetText(FormatText("{0:N0} / {1:N0}", shown, data._max));
}

void IncreaseGauge::PlayEffect() {
    if (!_effectRoot || !_effectPrefab) return;
    constexpr const char* endingClip = "FxDestroy";
    SceneObject& effect = _effectPrefab->Make(*_effectRoot);
    auto& clips = effect.GetOrAdd<ClipPlayer>();
    auto clip = ResManager::GetAnimationClip("Common/Animation/", endingClip);
    if (clip && !clips.Has(endingClip)) clips.Add(endingClip, std::move(clip));
    AnimationSequence::Add(effect).PlaySequence({endingClip});
}
