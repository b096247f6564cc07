#pragma once

#include "engine/objects/SingleComponent.h"

class UISlider;

// The loading bar shown between two scenes. It keeps creeping towards the next step by itself.
class Loading : public Persistent<Loading> {
public:
    void StartLoading();
    static void AddLoadingStep();  // does nothing if the bar has never been shown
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
