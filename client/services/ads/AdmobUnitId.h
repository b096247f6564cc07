#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/FieldReader.h"

// Tells which settings contain the ids that the ad network has given the game. The template Prefab_AdmobUnitId fills in
// the names of these settings.
class AdmobUnitId : public Component {
public:
    void Fields(FieldReader& fields) override {
        fields("rewardAdListAos", _rewardAdListAos);
        fields("ironSorceKeyAOS", _ironSorceKeyAOS);
    }

    std::vector<std::string> _rewardAdListAos;  // for rewarded advertisements; the first is used
    std::string _ironSorceKeyAOS;               // for the game itself
};
