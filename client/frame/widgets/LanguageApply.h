#pragma once

#include "engine/objects/Component.h"

// On a label: shows a text of the game by its id, in the player's language.
class LanguageApply : public Component {
public:
    void Fields(FieldReader& fields) override;
    void Created() override { Apply(); }
    void Apply();
    static std::string_view TextOf(int id);  // also of those that are needed before everything is loaded

    int _languageID = 0;
};
