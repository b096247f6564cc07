#include "protocol/Item.h"

#include "tables/DesignItem.h"
#include "tables/TableManager.h"

std::string Item::GetName() const {
    auto row = GetDesignItem();
    return row ? std::string(TableManager::String(row->_name)) : std::string();
}

Row<DesignItemData> Item::GetDesignItem() const {
    return TableManager::Get<DesignItem>().GetData(_designId);
}
