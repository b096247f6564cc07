#pragma once

#include "engine/objects/Component.h"

// Shows how much the player has of something. Every popup refreshes those below it.
class CurrencyView : public Component {
public:
    virtual void UpdateCurrency() = 0;
};
