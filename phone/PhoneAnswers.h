#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/objects/SingleComponent.h"

// Sets how the phone's services respond from now on. By default each service works, and leaves the choice to the player
// if it has a sheet. PhoneAnswers.cpp lists all possible answers.
class PhoneAnswers : public Persistent<PhoneAnswers> {
public:
    // For example: Tell("store", "purchase", "declined"). An empty answer restores the default. Throws if the answer
    // isn't listed.
    static void Tell(std::string_view service, std::string_view question, std::string_view answer);
    // Sets several answers of one service. Takes JSON such as {"start": "fails", "purchase": ""}.
    static void Tell(std::string_view service, std::string_view json);

    static std::string Get(std::string_view service, std::string_view question);

private:
    std::map<std::pair<std::string, std::string>, std::string> _answers;
};
