#include "client/frame/windows/Loading.h"

#include "client/core/ResManager.h"
#include "client/frame/screen/LetterBox.h"
#include "engine/controls/UISlider.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr float speed = 0.3f;  // bar lengths per second

}  // namespace

void Loading::Created() {
    _loadingRoot = ResManager::GetObject_Inst("Common/Fx_Loading/", "Prefab_Fx_LoadingRoot", Object());
    _loadingRoot->SetName("LoadingRoot");
    _loadingRoot->SetActive(false);
    _progress = _loadingRoot->Child("Progress").Need<UISlider>();
}

void Loading::StartLoading() {
    _progress->Object().Child("Foreground").Need<UISprite>().SetWidth(LetterBox::VisibleSize().x);
    _progress->SetValue(0);
    _curStep = 0;
    _curValue = 0;
    _nextValue = 1.0f / float(_loadingStep);
    _loadingRoot->SetActive(true);
}

void Loading::Update() {
    _curValue = std::min(_curValue + Time::Delta() * speed, _nextValue);
    _progress->SetValue(_curValue);
}

void Loading::AddLoadingStep() {
    if (HasInstance()) Instance().AddStep();
}

void Loading::AddStep() {
    _curValue = _nextValue;
    if (_curStep < _loadingStep) ++_curStep;
    _nextValue = std::min(float(_curStep + 1) / float(_loadingStep), 1.0f);
}

void Loading::EndLoading() {
    _loadingRoot->SetActive(false);
}
