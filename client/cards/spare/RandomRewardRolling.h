#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "tables/reading/ItemReward.h"

// Beside an item card: flicks through what a stage may give, and stops on what was won.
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
