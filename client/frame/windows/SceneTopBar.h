#pragma once

#include <vector>

#include "engine/objects/Component.h"

// The interface of the bar at the top of a scene or popup.
class SceneTopBar : public Component {
public:
    virtual void UpdateTeamLevel() = 0;
    virtual void UpdateCurrency() = 0;
    virtual void UpdateNew() = 0;
    virtual void SetCurrency(const std::vector<int>& currencyTypeList) = 0;
    virtual bool CheckEscapeMenu() = 0;  // closes the side menu; returns false if none is open
};
