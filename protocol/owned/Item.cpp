#include "protocol/owned/Item.h"

#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

std::string Item::GetName() const {
    auto row = GetDesignItem();
    return row ? std::string(TableManager::String(row->_name)) : std::string();
}

Row<DesignItemData> Item::GetDesignItem() const {
    return TableManager::Get<DesignItem>().GetData(_designId);
}
