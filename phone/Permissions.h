#pragma once

#include <map>
#include <string>

#include "base/EnumNames.h"
#include "phone/PhoneService.h"

// The permissions that the player has given the game since it was started.
class Permissions : public Persistent<Permissions, PhoneService> {
public:
    NESTED_ENUM(Result, Denied, Granted, ShouldAsk);  // Denied also means: don't ask again

    bool IsGranted(const std::string& permission) const;
    void Request(const std::string& permission, Callback<void(Result)> answer);

    void OpenSettings();
    // Does what the player would otherwise do in the phone's settings.
    void Grant(const std::string& permission) { _results[permission] = Result::Granted; }

private:
    void End(const std::string& choice);

    std::map<std::string, Result> _results;
    std::string _asked;
    Callback<void(Result)> _answer;
};
