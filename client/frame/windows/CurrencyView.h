#pragma once

#include "engine/objects/Component.h"

// Shows how much the player has of something. PlayerViews refreshes all such views in popups.
class CurrencyView : public Component {
public:
    virtual void UpdateCurrency() = 0;
};
