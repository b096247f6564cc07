#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

struct ItemReward;
struct Stage;

// A relic or a special reward was won.
class PopupRelicItemGet : public PopupBase {
public:
    void InitPopup(int relicItem, int relicItemGrade, const std::vector<ItemReward>& specificRewardList,
                   bool isEventSpecificReward, bool isRewardDouble);
    void InitPopup(const std::vector<ItemReward>& firstRewards);
    void PlayAdsRelicCallback(const ::Stage& stage);
};
