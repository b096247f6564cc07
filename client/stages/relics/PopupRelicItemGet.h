#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

struct ItemReward;
struct Stage;

// One of the windows that follow a won battle. It shows a relic item, a special find or the reward of a first clear.
// While runs repeat, it closes by itself.
class PopupRelicItemGet : public PopupBase {
public:
    void InitPopup(int relicItem, int relicItemGrade, const std::vector<ItemReward>& specificRewardList,
                   bool isEventSpecificReward, bool isRewardDouble);
    void InitPopup(const std::vector<ItemReward>& firstRewards);
    void PlayAdsRelicCallback(const ::Stage& stage);  // after an advertisement has raised the relic's grade
    void Message(UIButton& button) override;

private:
    void ShowRelic(int relicItem, int grade);
    void ShowReward(const ItemReward& reward, bool isHotTime);
    bool SetAutoUpgrade(int grade);
    void LeaveIfRepeating(int grade);
    void Leave();
};
