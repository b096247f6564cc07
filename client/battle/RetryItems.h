#pragma once

#include <string>
#include <vector>

struct DesignStageData;

// Those items of the last battle that would also help in the next one, split by whether the player still has them.
struct RetryItems {
    std::vector<int> held, missing;

    static RetryItems For(const DesignStageData& designStage, const std::vector<int>& itemIds);
    std::string Question() const;  // asks whether to go on without the missing items
};
