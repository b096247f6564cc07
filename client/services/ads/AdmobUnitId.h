#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/FieldReader.h"

// The ids by which the network knows the game and its advertisements. The template names the settings that hold them.
class AdmobUnitId : public Component {
public:
    void Fields(FieldReader& fields) override {
        fields("rewardAdListAos", _rewardAdListAos);
        fields("ironSorceKeyAOS", _ironSorceKeyAOS);
    }

    std::vector<std::string> _rewardAdListAos;
    std::string _ironSorceKeyAOS;
};
