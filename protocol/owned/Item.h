#pragma once

#include "protocol/owned/BaseObject.h"
#include "tables/reading/Row.h"

struct DesignItemData;

// An item that the player owns. There is one record for each kind, with a count.
struct Item : BaseObject {
    std::string GetName() const override;
    Row<DesignItemData> GetDesignItem() const;
};
