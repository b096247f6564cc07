#pragma once

#include <string>
#include <vector>

#include "base/text/SupportLanguage.h"
#include "engine/objects/Component.h"

// The languages that a window offers, and the one that the device speaks.
class SupportLanguageList : public Component {
public:
    void Fields(FieldReader& fields) override;

    // The one to start with. English where the game does not speak the device's language.
    static SupportLanguage::Language GetCurrentSystemLanguage();
    // Such as "en_US"; what was read last when the device does not say.
    static std::string GetLocale();

    std::vector<SupportLanguage::Language> _supportLanguageList;

private:
    static inline std::string mCurrentDeviceLanguage;
};
