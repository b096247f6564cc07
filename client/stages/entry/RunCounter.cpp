#include "client/stages/entry/RunCounter.h"

#include <cmath>

#include "engine/controls/UISlider.h"
#include "engine/objects/SceneObject.h"

void RunCounter::Init(int minRuns, int maxRuns, Callback<void()> changed) {
    _minRuns = minRuns;
    _maxRuns = maxRuns;
    _changed = std::move(changed);
    _slider = Object().Child("Slider").Need<UISlider>();
    _slider->onChange = {{this, &RunCounter::SliderChange}};
    SetCount(maxRuns);
}

void RunCounter::SetCount(int count) {
    _count = std::min(std::max(count, _minRuns), _maxRuns);
    _slider->SetValue(_count > 0 ? float(_count) / float(_maxRuns) : 0);
    _changed();
}

void RunCounter::SliderChange() {
    SetCount(static_cast<int>(std::nearbyint(_slider->Value() * float(_maxRuns))));  // rounds halves to even
}
