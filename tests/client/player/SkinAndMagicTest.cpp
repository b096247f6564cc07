#include "client/core/Option.h"
#include "support/PlayerFixture.h"

namespace {

using SkinAndMagicTest = PlayerFixture;

TEST_F(SkinAndMagicTest, ASkinIsOwnedOnlyOnce) {
    Load({{"skin", "<s id='8' characterId='1'/><s id='9' characterId='2'/>"}});
    auto& skins = player._skinManager;
    skins.SetSkin({{8, 3}, {8, 5}, {77, 1}});
    skins.AddSkin(9);
    EXPECT_EQ(skins.GetSkin(1, 8)->level, 3);
    EXPECT_EQ(skins.GetSkin(2, 9)->level, 0) << "from the mail";
    EXPECT_FALSE(skins.GetSkin(2, 8)) << "of another character";
    EXPECT_FALSE(skins.IsBought(77)) << "in no table";
    EXPECT_TRUE(skins.UpdateSkinLevel(9, 1));
    EXPECT_FALSE(skins.UpdateSkinLevel(77, 1));
    skins.SetSkin({});
    EXPECT_FALSE(skins.IsBought(9));
}

TEST_F(SkinAndMagicTest, EachPlaceOnABoardHoldsOneMagic) {
    auto hero = AddCharacter(1);
    auto& magic = player._characterMagicManager;
    EXPECT_EQ(magic.GetLockCount(1), 0);
    magic.SetMagicList({{10, 1, 1, true}, {20, 1, 2, false}, {30, 2, 1, false}, {21, 1, 2, false}});
    EXPECT_EQ(hero->_magicList, (std::vector{10, 21}));

    magic.SetMagic(1, {{11, 1}, {31, 3}});
    EXPECT_EQ(hero->_magicList, (std::vector{21, 11, 31}));
    EXPECT_TRUE(magic.GetMagicData(1, 1)->isLocked) << "a new magic keeps the lock";
    EXPECT_FALSE(magic.GetMagicData(1, 3)->isLocked);

    magic.SetLockMagic(1, 3, true);
    magic.SetLockMagic(1, 9, true);
    EXPECT_EQ(magic.GetLockCount(1), 2);
    EXPECT_FALSE(magic.GetMagicData(1, 9));
}

}  // namespace
