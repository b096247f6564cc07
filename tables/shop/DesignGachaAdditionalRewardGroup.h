#pragma once

#include <map>

#include "tables/reading/TableBase.h"

// Extra rewards for reaching certain numbers of pulls. After the highest number, the same rewards start again.
struct DesignGachaAdditionalRewardGroupData {
    int _id = 0;
    std::vector<int> additionalRewardCondition;  // numbers of pulls
    std::vector<int> additionalRewardItemId;
    std::vector<int64_t> additionalRewardItemCount;

    std::map<int, ItemReward> _additionalReward;  // by number of pulls, built from the lists above

    int RoundLength() const { return additionalRewardCondition.empty() ? 0 : additionalRewardCondition.back(); }

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        f("additionalRewardCondition", self.additionalRewardCondition);
        f("additionalRewardItemId", self.additionalRewardItemId);
        f("additionalRewardItemCount", self.additionalRewardItemCount);
    }
};

class DesignGachaAdditionalRewardGroup : public Table<DesignGachaAdditionalRewardGroupData> {
protected:
    void CalcRow(Data& row) override;
    void CalcRepeatedRow(Data& row) override { ThrowRepeated(row._id); }
};
