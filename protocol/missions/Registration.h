#pragma once

#include "base/Fields.h"
#include "base/time/DateTime.h"

// The time at which something with an individual time limit started for the player.
struct Registration {
    enum Type : int { none, shopEventPopup, mission, specialMission, instantShop, worldOpen };

    Type _type = none;
    int _designId = 0;
    DateTime _registrationTime = {};

    FIELDS(_type, _designId, _registrationTime)
};
