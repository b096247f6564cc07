#include "protocol/Item.h"

#include "tables/DesignItem.h"
#include "tables/TableManager.h"

Row<DesignItemData> Item::GetDesignItem() const {
    return TableManager::Get<DesignItem>().GetData(_designId);
}
