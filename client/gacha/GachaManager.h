#pragma once

#include "rules/GachaOffers.h"

// Everything that the server has sent about the box office.
class GachaManager : public GachaOffers {
public:
    static GachaManager& Instance();
    void Init() { *this = {}; }

    bool IsFreeGacha(int gachaGroupIdx) const;
    bool IsNewGacha() const;                                                // a free pull or tickets for ten are ready
    bool IsGachaBuy(const GachaGroup& gachaGroup, int64_t buyCount) const;  // checks the limit; shows a toast if false
    Shared<GachaGroup> GetEventGacha() const;                               // sale or event for the bottom bar, or null

    // The reward ladders: additional rewards for a certain number of pulls
    void SetGachaAdditionalReward(const std::vector<GachaAdditionalReward>& list);
    void SetGachaAdditionalReward(const GachaAdditionalReward& additionalReward);
    const GachaAdditionalReward* GetGachaAdditionalReward(int groupId) const;

    // Ladder rewards of the last pull are kept back until the player has seen the results of that pull.
    void SetAdditionalReward(std::vector<ItemReward> itemList) { _additionalRewardItemList = std::move(itemList); }
    bool ShowAdditionalReward();  // returns false if there is none

private:
    std::map<int, GachaAdditionalReward> _gachaAdditionalRewardList;
    std::vector<ItemReward> _additionalRewardItemList;
};
