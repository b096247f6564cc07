#pragma once

#include <optional>
#include "base/text/SupportLanguage.h"
#include "client/frame/windows/PopupBase.h"

// The choice of a language. A new one takes effect by making the main scene anew.
class PopupOptionLanguageSelect : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;

    static std::string_view GetSupportLanguageString(SupportLanguage::Language language);  // its own name for itself
    static void ShowLanguage(SceneObject& face, SupportLanguage::Language language);       // in "Label" and "Icon"

private:
    void SelectLanguage(UIButton& button);

    std::optional<SupportLanguage::Language> _selectLanguage;
};
