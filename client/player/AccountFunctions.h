#pragma once

#include <array>
#include <vector>

#include "tables/DesignReferences.h"

// The modifiers that hold for all of the player's characters. They are merged anew only after a source has changed, for
// each stat of each character asks for them.
class AccountFunctions {
public:
    using Functions = std::vector<ContentsFunctionData>;
    enum Source { Enchant, Relic, Upgrade, Collection, Size };

    void Set(Source source, Functions functions);

    // One for each function and condition, in the order in which they first come up.
    const Functions& Merged() const;

private:
    std::array<Functions, Size> _sources;
    mutable Functions _merged;
    mutable bool _isStale = false;
};
