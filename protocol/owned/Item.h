#pragma once

#include "protocol/owned/BaseObject.h"
#include "tables/reading/Row.h"

struct DesignItemData;

// An item that the player owns. The player has one of each kind and counts it.
struct Item : BaseObject {
    std::string GetName() const override;
    Row<DesignItemData> GetDesignItem() const;
};
