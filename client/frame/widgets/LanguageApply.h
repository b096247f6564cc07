#pragma once

#include "engine/objects/Component.h"

// Sets its label to one of the game's texts, given by its id, in the player's language.
class LanguageApply : public Component {
public:
    void Fields(FieldReader& fields) override;
    void Created() override { Apply(); }
    void Apply();
    static std::string_view TextOf(int id);  // also finds texts that are needed before all tables are loaded

    int _languageID = 0;
};
