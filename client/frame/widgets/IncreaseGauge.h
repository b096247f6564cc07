#pragma once

#include <memory>
#include <vector>

#include "client/frame/widgets/IncreaseGaugeData.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class Template;
class UILabel;
class UISlider;

// Fills its slider step by step. When a step fills the slider completely, a burst appears and the max callback gets the
// step's value, unless the value is 0.
class IncreaseGauge : public Component {
public:
    using GaugeDelegate = Callback<void()>;
    using GaugeMaxDelegate = Callback<void(int64_t value)>;

    static IncreaseGauge& Add(SceneObject& gameObject);  // returns the existing one, unchanged, if there is one

    void Clear() { _increaseList.clear(); }
    void AddData(const IncreaseGaugeData& data) { _increaseList.push_back(data); }
    void AddData(const std::vector<IncreaseGaugeData>& datas);
    void SetDuration(float duration) { _duration = duration; }  // duration of one step, in seconds
    void SetLabel(UILabel& label);
    void SetPrefab(SceneObject& root, std::shared_ptr<const Template> prefab);  // sets the burst and its parent
    void SetCallback(GaugeDelegate gaugeCallback) { _gaugeCallback = std::move(gaugeCallback); }  // called at the end
    void SetMaxCallback(GaugeMaxDelegate gaugeMaxCallback) { _gaugeMaxCallback = std::move(gaugeMaxCallback); }

    void StartIncrease();
    void SetPlay(bool isPlay) { _isPlay = isPlay; }

    void Created() override;
    void Update() override;

private:
    void Show(const IncreaseGaugeData& data, float progress);
    void PlayEffect();

    GaugeDelegate _gaugeCallback;
    GaugeMaxDelegate _gaugeMaxCallback;
    bool _isPlay = false;
    Ref<UISlider> _slider;
    Ref<UILabel> _label;
    int _index = -1;  // index of the current step; -1: none
    std::vector<IncreaseGaugeData> _increaseList;
    float _lerpTime = 0;  // progress of the step, from 0 to 1
    float _duration = 0.5f;
    Ref<SceneObject> _effectRoot;
    std::shared_ptr<const Template> _effectPrefab;
};
