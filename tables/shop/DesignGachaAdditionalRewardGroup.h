#pragma once

#include <map>

#include "tables/reading/TableBase.h"

// What a player gets on top for pulling so many times. The last count ends a cycle.
struct DesignGachaAdditionalRewardGroupData {
    int _id = 0;
    std::vector<int> additionalRewardCondition;  // pull counts
    std::vector<int> additionalRewardItemId;
    std::vector<int64_t> additionalRewardItemCount;

    std::map<int, ItemReward> _additionalReward;  // by pull count, made of the lists above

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
