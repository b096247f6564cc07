#pragma once

#include <string>
#include <string_view>

#include "engine/objects/SingleComponent.h"

// Lets the player rate the game on the store's card. Where that cannot be had, the store's page opens instead.
class AOSInAppReview : public Persistent<AOSInAppReview> {
public:
    static void Request(std::string_view URL);

private:
    void Requested(bool isWithoutError);
    void Launched(bool isWithoutError);

    std::string _URL;
};
