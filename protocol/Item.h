#pragma once

#include "protocol/BaseObject.h"
#include "tables/Row.h"

struct DesignItemData;

// An item that the player owns. The player has one of each kind and counts it.
struct Item : BaseObject {
    std::string GetName() const override;
    Row<DesignItemData> GetDesignItem() const;
};
