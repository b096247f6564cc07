#pragma once

#include "engine/objects/Component.h"

class UISlider;

// How many runs the player wants, on a "CountSlider": by its slider, or one by one.
class RunCounter : public Component {
public:
    // The count begins at the most. Where the most is below the least, it stays there.
    void Init(int least, int most, Callback<void()> changed);
    int Count() const { return _count; }
    void Step(int runs) { SetCount(_count + runs); }

private:
    void SetCount(int count);
    void SliderChange();

    Ref<UISlider> _slider;
    int _count = 0, _least = 0, _most = 0;
    Callback<void()> _changed;
};
