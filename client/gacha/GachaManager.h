#pragma once

#include "rules/GachaOffers.h"

// All that the server has said about the box office.
class GachaManager : public GachaOffers {
public:
    static GachaManager& Instance();
    void Init() { *this = {}; }

    bool IsFreeGacha(int gachaGroupIdx) const;
    bool IsNewGacha() const;                                                // a free pull waits, or tickets for ten
    bool IsGachaBuy(const GachaGroup& gachaGroup, int64_t buyCount) const;  // within its limit; says so when not
    Shared<GachaGroup> GetEventGacha() const;                               // a sale or an event, for the bottom bar

    // The ladders of rewards for pulls
    void SetGachaAdditionalReward(const std::vector<GachaAdditionalReward>& list);
    void SetGachaAdditionalReward(const GachaAdditionalReward& additionalReward);
    const GachaAdditionalReward* GetGachaAdditionalReward(int groupId) const;

    // What a ladder gave for the last pull waits until its results have been seen.
    void SetAdditionalReward(std::vector<ItemReward> itemList) { _additionalRewardItemList = std::move(itemList); }
    bool ShowAdditionalReward();  // false when there is none

private:
    std::map<int, GachaAdditionalReward> _gachaAdditionalRewardList;
    std::vector<ItemReward> _additionalRewardItemList;
};
