#pragma once

#include <array>
#include <map>
#include <vector>

#include "tables/common/DesignContentsFunction.h"

// The modifiers that hold for all of the player's characters. They are merged anew only after a source has changed, for
// each stat of each character asks for them.
class AccountFunctions {
public:
    using Functions = std::vector<ContentsFunctionData>;
    using Type = DesignContentsFunctionData::FunctionType;
    enum Source { Enchant, Relic, Upgrade, Collection, Size };

    void Set(Source source, Functions functions);

    // One for each function and condition, in the order in which they first come up.
    const Functions& Merged() const;
    // Those that change one stat.
    const Functions& Merged(Type type) const;

private:
    std::array<Functions, Size> _sources;
    mutable Functions _merged;
    mutable std::map<Type, Functions> _mergedByType;  // empty until someone asks
    mutable bool _isStale = false;
};
