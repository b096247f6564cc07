#pragma once

#include <cstdint>

#include "base/Fields.h"

namespace Vorlith {

// The database shard that handled a request.
struct Server {
    int16_t GameDB_ShardNumber = 0;

    FIELDS(GameDB_ShardNumber)
};

}  // namespace Vorlith
