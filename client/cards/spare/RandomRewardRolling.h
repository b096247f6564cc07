#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "tables/reading/ItemReward.h"

// Added to an item card. Flicks through the possible rewards of a stage, and stops at the one that was won.
class RandomRewardRolling : public Component {
public:
    using RandomRewardRollingDelegate = Callback<void()>;

    void Init(const ItemReward& reward, int stageId, RandomRewardRollingDelegate del);

private:
    void RandomRolling();

    RandomRewardRollingDelegate _delegate;
    std::vector<ItemReward> _rollingRewards;
    ItemReward _finish;
    int _rollingCount = 0;
};
