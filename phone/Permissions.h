#pragma once

#include <map>
#include <string>

#include "base/EnumNames.h"
#include "phone/PhoneService.h"

// What the player has allowed the game since it was started.
class Permissions : public Persistent<Permissions, PhoneService> {
public:
    NESTED_ENUM(Result, Denied, Granted, ShouldAsk);  // Denied: and he is not asked again

    bool IsGranted(const std::string& permission) const;
    void Request(const std::string& permission, Callback<void(Result)> answer);

    void OpenSettings();
    void Grant(const std::string& permission) { _results[permission] = Result::Granted; }  // as in the settings

private:
    void End(const std::string& choice);

    std::map<std::string, Result> _results;
    std::string _asked;
    Callback<void(Result)> _answer;
};
