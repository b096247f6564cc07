#pragma once

#include "engine/objects/Component.h"

class UISlider;

// Lets the player choose a number of runs on a "CountSlider", with the slider or one by one.
class RunCounter : public Component {
public:
    // The count starts at `maxRuns`. If `maxRuns` is below `minRuns`, the count stays at `maxRuns`.
    void Init(int minRuns, int maxRuns, Callback<void()> changed);
    int Count() const { return _count; }
    void Step(int runs) { SetCount(_count + runs); }

private:
    void SetCount(int count);
    void SliderChange();

    Ref<UISlider> _slider;
    int _count = 0, _minRuns = 0, _maxRuns = 0;
    Callback<void()> _changed;
};
