#include "client/frame/windows/BackKey.h"

#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/PopupMarks.h"

UIButton* BackKey::FindButton(const SceneObject& popup) {
    const auto buttons = popup.AllBelow<UIButton>(false);
    // "MenuClose" is visible only while the side menu of the popup's own top bar is open.
    for (auto name : {"MenuClose", "Back", "Close"})
        for (auto* button : buttons)
            if (button->Name() == name && !button->onClick.empty()) return button;
    auto* marked = popup.GetBelow<IsBackButton>(false);
    return marked ? marked->Object().Get<UIButton>() : nullptr;
}

bool BackKey::IsMeantForAPopup() {
    auto& popups = PopupManager::Instance();
    return std::ranges::any_of(popups.Object().AllBelow<PopupBase>(), [&](PopupBase* script) {
        const SceneObject& popup = script->Object();
        const bool isClosing = popups.GetPopupName(popup).empty();
        return isClosing || popup.Get<IsBusyPopup>() || FindButton(popup);
    });
}
