#pragma once

#include "engine/objects/SingleComponent.h"

class UISlider;

// The bar that is shown while one scene gives way to the next. It creeps on by itself towards the next step.
class Loading : public Persistent<Loading> {
public:
    void StartLoading();
    static void AddLoadingStep();  // nothing before the bar was ever shown
    void EndLoading();

    void Created() override;
    void Update() override;

private:
    void AddStep();

    Ref<SceneObject> _loadingRoot;
    Ref<UISlider> _progress;
    int _loadingStep = 2, _curStep = 0;
    float _curValue = 0, _nextValue = 0;
};
