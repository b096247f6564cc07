#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/objects/SingleComponent.h"

// How the services are to answer from now on. Untold, each of them works, and leaves the choice to the player where it
// has a sheet. PhoneAnswers.cpp lists what they can be told.
class PhoneAnswers : public Persistent<PhoneAnswers> {
public:
    // Tell("store", "purchase", "declined"). An empty answer takes it back; one that is not listed throws.
    static void Tell(std::string_view service, std::string_view question, std::string_view answer);
    // The same for several questions: {"start": "fails", "purchase": ""}.
    static void Tell(std::string_view service, std::string_view json);

    static std::string Get(std::string_view service, std::string_view question);

private:
    std::map<std::pair<std::string, std::string>, std::string> _answers;
};
