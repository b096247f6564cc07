#pragma once

#include "engine/files/Files.h"

// Tells a cache of content files when to start over: after the content roots have changed, the same paths may lead to
// other files.
class ContentWatch {
public:
    // Returns true once after each change.
    bool HasChanged() {
        unsigned last = _version;
        _version = Files::Version();
        return _version != last;
    }

private:
    unsigned _version = 0;
};
