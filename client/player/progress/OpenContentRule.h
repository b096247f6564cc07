#pragma once

#include <optional>
#include <string>

#include "client/core/OpenContentType.h"

// Which stage of the first world opens an entry of the main menu. The rules are in the game configuration.
struct OpenContentRule {
    OpenContentType _type{};
    int _stage = 0;
    int _language = 0;     // the text id of the entry's name
    std::string _objName;  // name of the object that shows the entry's picture

    static std::optional<OpenContentRule> Find(OpenContentType type);
    static std::optional<OpenContentRule> FindStage(int stage);  // the entry that this stage opens

    // An entry without a rule is always open.
    static bool IsOpen(OpenContentType type);
};
