#pragma once

#include <string>
#include <vector>

struct DesignStageData;

// The items of the last battle that would be of use in the next one.
struct RetryItems {
    std::vector<int> held, missing;

    static RetryItems For(const DesignStageData& designStage, const std::vector<int>& itemIds);
    std::string Question() const;  // whether to go on without the missing ones
};
