#pragma once

#include "engine/files/Files.h"

// For who keeps what it has read of the content: after the roots have changed, the same paths may give other files.
class ContentWatch {
public:
    // True once after each change.
    bool HasChanged() {
        unsigned last = _version;
        _version = Files::Version();
        return _version != last;
    }

private:
    unsigned _version = 0;
};
