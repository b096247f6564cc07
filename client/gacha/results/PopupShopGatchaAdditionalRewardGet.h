#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

// Shows what the last pulls have earned on the offer's reward ladder.
class PopupShopGatchaAdditionalRewardGet : public PopupBase {
public:
    void InitPopup(const std::vector<ItemReward>& rewards);
};
