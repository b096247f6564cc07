#pragma once

#include "engine/objects/Component.h"

struct Stage;

// On a window's "ADBtn": a relic item that was just won rises by one grade for who watches an advertisement.
class RelicUpgradeOffer : public Component {
public:
    void Init(int grade);  // hidden without an item, and for a golden one
    bool IsOffered() const;
    void OnAd();

    static void ShowRaised(SceneObject& cardHolder, const ::Stage& stage);
};
