#pragma once

#include <memory>
#include <vector>

#include "client/frame/widgets/IncreaseGaugeData.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class Template;
class UILabel;
class UISlider;

// On a slider: fills it piece by piece, with a burst and a call for each time that it gets full.
class IncreaseGauge : public Component {
public:
    using GaugeDelegate = Callback<void()>;
    using GaugeMaxDelegate = Callback<void(int64_t value)>;

    static IncreaseGauge& Add(SceneObject& gameObject);  // or the one that the object has, as it is

    void Clear() { _increaseList.clear(); }
    void AddData(const IncreaseGaugeData& data) { _increaseList.push_back(data); }
    void AddData(const std::vector<IncreaseGaugeData>& datas);
    void SetDuration(float duration) { _duration = duration; }  // of one piece, in seconds
    void SetLabel(UILabel& label);
    void SetPrefab(SceneObject& root, std::shared_ptr<const Template> prefab);  // the burst, and where it goes
    void SetCallback(GaugeDelegate gaugeCallback) { _gaugeCallback = std::move(gaugeCallback); }  // all is filled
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
    int _index = -1;  // of the piece that fills, or none
    std::vector<IncreaseGaugeData> _increaseList;
    float _lerpTime = 0;  // of the piece, from 0 to 1
    float _duration = 0.5f;
    Ref<SceneObject> _effectRoot;
    std::shared_ptr<const Template> _effectPrefab;
};
