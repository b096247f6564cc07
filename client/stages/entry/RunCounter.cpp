#include "client/stages/entry/RunCounter.h"

#include <cmath>

#include "engine/controls/UISlider.h"
#include "engine/objects/SceneObject.h"

void RunCounter::Init(int least, int most, Callback<void()> changed) {
    _least = least;
    _most = most;
    _changed = std::move(changed);
    _slider = Object().Child("Slider").Need<UISlider>();
    _slider->onChange = {{this, &RunCounter::SliderChange}};
    SetCount(most);
}

void RunCounter::SetCount(int count) {
    _count = std::min(std::max(count, _least), _most);
    _slider->SetValue(_count > 0 ? float(_count) / float(_most) : 0);
    _changed();
}

void RunCounter::SliderChange() {
    SetCount(static_cast<int>(std::nearbyint(_slider->Value() * float(_most))));  // rounds halves to even
}
