#include <gtest/gtest.h>

#include <stdexcept>
#include "base/Shared.h"

namespace {

struct Item {
    virtual ~Item() = default;
    int count = 2;
};
struct Sword : Item {};

}  // namespace

TEST(Shared, ThrowsWhenEmptyAndConvertsLikeASharedPtr) {
    Shared<Item> item;
    EXPECT_THROW(item->count, std::logic_error);
    EXPECT_THROW((*item).count, std::logic_error);

    Shared<Sword> sword = MakeShared<Sword>();
    item = sword;
    std::shared_ptr<Item> plain = item;
    Shared<const Item> back = plain;
    EXPECT_EQ(back->count, 2);
    EXPECT_EQ(sword.use_count(), 4);
    EXPECT_EQ(item, sword);
    item = nullptr;
    EXPECT_FALSE(item);
}
