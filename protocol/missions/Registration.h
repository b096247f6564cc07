#pragma once

#include "base/Fields.h"
#include "base/time/DateTime.h"

// The moment at which something that runs on a clock of the player's own has started for him.
struct Registration {
    enum Type : int { none, shopEventPopup, mission, specialMission, instantShop, worldOpen };

    Type _type = none;
    int _designId = 0;
    DateTime _registrationTime = {};

    FIELDS(_type, _designId, _registrationTime)
};
