#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

// What the last pulls have earned on the offer's ladder.
class PopupShopGatchaAdditionalRewardGet : public PopupBase {
public:
    void InitPopup(const std::vector<ItemReward>& rewards);
};
