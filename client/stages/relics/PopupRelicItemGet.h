#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

struct ItemReward;
struct Stage;

// One of the windows that follow a won battle: the relic item or the special find, or the reward of a first clear.
// While runs repeat it goes by itself.
class PopupRelicItemGet : public PopupBase {
public:
    void InitPopup(int relicItem, int relicItemGrade, const std::vector<ItemReward>& specificRewardList,
                   bool isEventSpecificReward, bool isRewardDouble);
    void InitPopup(const std::vector<ItemReward>& firstRewards);
    void PlayAdsRelicCallback(const ::Stage& stage);  // an advertisement has raised the relic
    void Message(UIButton& button) override;

private:
    void ShowRelic(int relicItem, int grade);
    void ShowReward(const ItemReward& reward, bool isHotTime);
    bool SetAutoUpgrade(int grade);
    void LeaveIfRepeating(int grade);
    void Leave();
};
