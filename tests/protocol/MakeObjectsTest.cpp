#include "protocol/ItemMoney.h"
#include "tables/DesignItem.h"

namespace {

TEST(MakeObjectsTest, ACurrencyIsAnItemOfItsOwnKind) {
    DesignItemData row;
    row._id = 31;
    EXPECT_FALSE(row.MakeItem());
    row._type = DesignItemData::Type::Normal;
    EXPECT_EQ(row.MakeItem()->_designId, 31);
    EXPECT_FALSE(dynamic_cast<ItemMoney*>(row.MakeItem().get()));
    row._type = DesignItemData::Type::Currency;
    EXPECT_TRUE(dynamic_cast<ItemMoney*>(row.MakeItem().get()));
}

}  // namespace
