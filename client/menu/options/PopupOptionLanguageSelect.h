#pragma once

#include <optional>
#include "base/text/SupportLanguage.h"
#include "client/frame/windows/PopupBase.h"

// Lets the player choose a language. A new one takes effect by reloading the main scene.
class PopupOptionLanguageSelect : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;

    // Returns the language's own name for itself.
    static std::string_view GetSupportLanguageString(SupportLanguage::Language language);
    static void ShowLanguage(SceneObject& face, SupportLanguage::Language language);  // fills "Label" and "Icon"

private:
    void SelectLanguage(UIButton& button);

    std::optional<SupportLanguage::Language> _selectLanguage;
};
