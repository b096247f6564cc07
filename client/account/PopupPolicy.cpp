#include "client/account/PopupPolicy.h"

#include "client/core/Option.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/frame/windows/VLNotice.h"
#include "client/scenes/LoginScene.h"
#include "client/services/AnalyticsIntegration.h"

void PopupPolicy::InitPopup(short policyVersion) {
    _policyVersion = policyVersion;
    const auto buttons = Object().AllBelow<UIButton>(false);
    _agreeCount = static_cast<int>(std::ranges::count_if(buttons, [](auto* button) { return !IsToRead(*button); }));
}

bool PopupPolicy::IsToRead(const UIButton& button) {
    return button.Name() == "Read";
}

// "Off" is the button itself and disappears when pressed, so each point is only counted once.
void PopupPolicy::Message(UIButton& button) {
    SceneObject& point = *button.Object().Parent();
    if (IsToRead(button)) return VLNotice::Show(point.Name());  // the notice board has one notice per point
    point.Child("On").SetActive(true);
    point.Child("Off").SetActive(false);
    if (++_agree < _agreeCount) return;

    Option::SetOption(Option::OptionType::ServicesPolicy, std::to_string(_policyVersion));
    AnalyticsIntegration::LogComplete("policy");
    if (auto* login = dynamic_cast<LoginScene*>(SceneDirector::GetCurScene()))
        login->Invoke(&LoginScene::StartLogin, 0.1f);
    PopupManager::Instance().Close(Object());
}
