#include "client/frame/windows/SceneBase.h"

#include "client/core/ResManager.h"
#include "client/frame/effects/InputMark.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/screen/ResolutionAdapter.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/frame/windows/SceneTopBar.h"
#include "engine/controls/UIPlaySound.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Time.h"

SceneObject& SceneBase::CurrentRoot() {
    auto& scene = Scenes::Current();
    if (auto* root = scene.FindDeep("Root")) return *root;
    auto* top = scene.GetBelow<SceneBase>();
    return (top ? top->Object() : scene).Create("Root");
}

void SceneBase::InitBase() {
    _root = CurrentRoot();
    _root->GetOrAdd<InputMark>();
    SceneDirector::Instance().SetCurrentScene(*this);
    Time::SetScale(1);
    if (HasLetterBox()) InitLetterBox();
    _attachTopUI = MakeTopBar();
    InitScene();
}

void SceneBase::InitLetterBox() {
    SceneObject& bars = ResManager::GetObject_Inst("Common/", "Prefab_LetterBox", *_root->Parent());
    bars.SetName("LetterBox");
    _letterBox = bars.GetOrAdd<LetterBox>();
    _letterBox->InitLetterBox();
}

LetterBox* SceneBase::GetLetterBox() const {
    return _letterBox.Get();
}

void SceneBase::UpdateLetterBox() {
    if (!_letterBox) return;
    _letterBox->UpdateLetterBox();
    for (auto* adapter : Scenes::Current().AllBelow<ResolutionAdapter>()) adapter->Resolution();
}

void SceneBase::UpdateALLUIPlaySoundVolume(float volume) {
    for (auto* sound : _root->AllBelow<UIPlaySound>()) sound->volume = volume;
}

void SceneBase::UpdateTeamLevel() {
    if (_attachTopUI) _attachTopUI->UpdateTeamLevel();
}

void SceneBase::UpdateCurrency() {
    if (_attachTopUI) _attachTopUI->UpdateCurrency();
}

void SceneBase::UpdateNew() {
    if (_attachTopUI) _attachTopUI->UpdateNew();
}

void SceneBase::SetCurrency(const std::vector<int>& currencyTypeList) {
    if (_attachTopUI) _attachTopUI->SetCurrency(currencyTypeList);
}
