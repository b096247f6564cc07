#include "tables/characters/DesignCharacterMagic.h"

#include "tables/TableManager.h"

Row<DesignCharacterMagicPriceData> DesignCharacterMagicPrice::GetMagicTypeData(int magicType, int holdCount) const {
    for (auto& row : GetMagicTypeData(magicType))
        if (row->_holdCount == holdCount) return row;
    return nullptr;
}

Row<DesignCharacterMagicPriceData> DesignCharacterMagicPrice::GetMagicTypeDataMaxHold(int magicType) const {
    auto& rows = GetMagicTypeData(magicType);
    return rows.empty() ? nullptr : rows.back();
}

bool DesignCharacterMagicPrice::CheckRow(Data& row) {
    if (row._needItemType.size() == row._needItemValue.size()) return true;
    throw std::invalid_argument(
        fmt::format("Wrong need item data count of a DesignCharacterMagicPrice.id={}, needItemTypeCount={}, "
                    "needItemValueCount={}",
                    row._id, row._needItemType.size(), row._needItemValue.size()));
}

MAKE_TABLE(DesignCharacterMagic)
MAKE_TABLE(DesignCharacterMagicGrade)
MAKE_TABLE(DesignCharacterMagicPrice)
