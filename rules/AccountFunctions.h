#pragma once

#include <array>
#include <map>
#include <vector>

#include "tables/common/DesignContentsFunction.h"

// The player's account-wide modifiers, such as those that apply to all characters. The merged lists are cached until a
// source changes, because every stat of every character needs them.
class AccountFunctions {
public:
    using Functions = std::vector<ContentsFunctionData>;
    using Type = DesignContentsFunctionData::FunctionType;
    enum Source { Enchant, Relic, Upgrade, Collection, Size };

    void Set(Source source, Functions functions);

    // Returns one modifier for each function and condition, grouped by function.
    const Functions& Merged() const;
    // Returns the merged modifiers of one type.
    const Functions& Merged(Type type) const;

private:
    std::array<Functions, Size> _sources;
    mutable Functions _merged;
    mutable std::map<Type, Functions> _mergedByType;  // filled on first use
    mutable bool _isStale = false;
};
