#pragma once

#include "engine/objects/Component.h"

struct Stage;

// The offer on a window's "ADBtn": watching an advertisement raises the relic item that was just won by one grade.
class RelicUpgradeOffer : public Component {
public:
    void Init(int grade);  // hides the offer if there is no item, or if it is gold already
    bool IsOffered() const;
    void OnAd();

    static void ShowRaised(SceneObject& cardHolder, const ::Stage& stage);
};
