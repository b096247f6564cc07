#pragma once

#include <string>
#include <string_view>

#include "engine/objects/SingleComponent.h"

// Lets the player rate the game in the store's review dialog. If that isn't available, the store's page opens instead.
class AOSInAppReview : public Persistent<AOSInAppReview> {
public:
    static void Request(std::string_view URL);

private:
    void Requested(bool isWithoutError);
    void Launched(bool isWithoutError);

    std::string _URL;
};
