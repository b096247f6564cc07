#include "protocol/requests/CharacterRecords.h"
#include "support/server/ServerFixture.h"

namespace {

using enum AckParam::STATE;

constexpr int maren = 101, coins = 1, glue = 91, pole = 141, ink = 171, blotter = 172, silk = 181;

class CharacterRequestsTest : public ServerFixture {
protected:
    Character Maren() {
        return *WithPlayer([](Player& player) { return player.Find<Character>(maren); });
    }
    void SetLevel(int level, int grade) {
        Character hero = Maren();
        hero._level = level;
        hero._grade = grade;
        WithPlayer([&](Player& player) { player.Put(maren, hero); });
    }
    // Sends a hero with false values. The server must only use its index.
    template <class Ack, class Req>
    AckParam::STATE Raise(Req request = {}) {
        request._char = MakeShared<Character>(Maren());
        request._char->_level = 1;
        request._char->_equip.assign(6, true);
        return client.Ask<Ack>(request)._result;
    }
    AckParam::STATE LevelUp() { return Raise<UpLevelCharacterAck, UpLevelCharacterReq>(); }
    AckParam::STATE GradeUp() { return Raise<UpGradeCharacterAck, UpGradeCharacterReq>(); }
    AckParam::STATE Enchant() { return Raise<UpEnchantCharacterAck, UpEnchantCharacterReq>(); }
    AckParam::STATE Equip(int slot, std::vector<ItemReward> items) {
        EquipItemCharacterReq request;
        request._equipSlot = slot;
        request._needItems = std::move(items);
        return Raise<EquipItemCharacterAck>(request);
    }
    AckParam::STATE Wear(int skinId) {
        ChangeSkinReq request;
        request._charIdx = Maren()._idx;
        request._skinId = skinId;
        return client.Ask<ChangeSkinAck>(request)._result;
    }
    AssignCharacterMagicAck Draw() {
        AssignCharacterMagicReq request;
        request.characterID = maren;
        return client.Ask<AssignCharacterMagicAck>(request);
    }
    AckParam::STATE Lock(uint8_t position) {
        LockUnlockCharacterMagicReq request;
        request.characterID = maren;
        request.positionNo = position;
        return client.Ask<LockUnlockCharacterMagicAck>(request)._result;
    }
};

TEST_F(CharacterRequestsTest, LevelsStopAtTheCapOfTheGradeAndAGradeCostsAllOrNothing) {
    SetCount(coins, 112);
    EXPECT_EQ(LevelUp(), STATE_NOT_ENOUGH);
    SetCount(coins, 113);
    EXPECT_EQ(LevelUp(), STATE_SUCCESS);
    EXPECT_EQ(Count(coins), 0);
    EXPECT_EQ(GradeUp(), STATE_NOT_SYNC);

    SetLevel(10, 1);
    SetCount(coins, 5000);
    SetCount(131, 5);
    SetCount(121, 19);
    EXPECT_EQ(LevelUp(), STATE_NOT_SYNC);
    EXPECT_EQ(GradeUp(), STATE_NOT_ENOUGH);
    EXPECT_EQ(Count(coins), 5000);
    SetCount(121, 20);
    EXPECT_EQ(GradeUp(), STATE_SUCCESS);
    EXPECT_EQ(Maren()._grade, 2);
    EXPECT_EQ(Maren()._level, 10);
    EXPECT_EQ(Count(coins), 3000);

    SetLevel(50, 5);
    EXPECT_EQ(GradeUp(), STATE_NOT_SYNC);
    EXPECT_EQ(client.Ask<UpLevelCharacterAck>(UpLevelCharacterReq())._result, STATE_ERROR);
}

TEST_F(CharacterRequestsTest, ASlotAcceptsExactlyTheNeededItemsAndOnlyOnce) {
    SetCount(pole, 10);
    SetCount(glue, 20);
    const std::pair<int, std::vector<ItemReward>> wrong[] = {
        {0, {{pole, 2}}},  {7, {{pole, 2}}}, {2, {{pole, 2}}}, {1, {{pole, 1}}}, {1, {{pole, 3}, {glue, -1}}},
        {1, {{coins, 2}}}, {1, {}}};
    for (auto& [slot, items] : wrong) EXPECT_EQ(Equip(slot, items), STATE_ERROR) << slot;

    EXPECT_EQ(Equip(1, {{pole, 1}, {glue, 1}}), STATE_SUCCESS);
    EXPECT_EQ(Equip(1, {{pole, 2}}), STATE_SUCCESS);
    EXPECT_EQ(Count(pole), 9);
    EXPECT_EQ(Enchant(), STATE_NOT_SYNC);
    for (int slot = 2; slot <= 6; ++slot) EXPECT_EQ(Equip(slot, {{pole + slot - 1, 0}, {glue, 2}}), STATE_SUCCESS);
    EXPECT_EQ(Enchant(), STATE_SUCCESS);
    EXPECT_EQ(Count(glue), 9);
    EXPECT_EQ(Maren()._enchantLevel, 1);
    EXPECT_EQ(Enchant(), STATE_NOT_SYNC);
}

TEST_F(CharacterRequestsTest, ASkinMustBeOwnedAndBelongToTheHero) {
    LevelUpSkinReq raise;
    raise.designSkinID = 1;
    EXPECT_EQ(Wear(1), STATE_NO_SKINS);
    EXPECT_EQ(client.Ask<LevelUpSkinAck>(raise)._result, STATE_NO_SKINS);
    WithPlayer([](Player& player) { player.Put(1, Skin{1, 0}), player.Put(2, Skin{2, 0}); });
    EXPECT_EQ(Wear(2), STATE_ERROR);
    EXPECT_EQ(Wear(1), STATE_SUCCESS);
    EXPECT_EQ(Maren()._skinId, 1);

    SetCount(coins, 1'000'000);
    SetCount(silk, 1000);
    for (int level = 1; level <= 5; ++level) EXPECT_EQ(client.Ask<LevelUpSkinAck>(raise).newLevel, level);
    EXPECT_EQ(client.Ask<LevelUpSkinAck>(raise)._result, STATE_SKIN_ALREADY_MAX_LEVEL);
    EXPECT_EQ(Count(silk), 970);
}

TEST_F(CharacterRequestsTest, LockedMagicIsKeptAndMakesADrawMoreExpensive) {
    SetCount(coins, 10'000);
    SetCount(ink, 10);
    SetCount(blotter, 10);
    EXPECT_EQ(Lock(1), STATE_NO_CHARACTER_MAGICS);
    const auto first = Draw().assignedCharacterMagics;
    ASSERT_EQ(first.size(), 6u);
    EXPECT_EQ(Lock(7), STATE_WRONG_CHARACTER_MAGIC_POSITION_NO);
    Lock(2);
    Lock(5);
    EXPECT_EQ(Draw().assignedCharacterMagics.size(), 4u);
    EXPECT_EQ(Count(coins), 10'000 - 500 - 1500);
    const auto board = client.Ask<GetCharacterMagicAck>(GetCharacterMagicReq()).characterMagics;
    EXPECT_TRUE(board.at(4).isLocked);
    EXPECT_EQ(board.at(4).designID, first[4].designID);

    for (uint8_t position : {1, 3, 4, 6}) Lock(position);
    EXPECT_EQ(Draw()._result, STATE_ALL_CHARACTER_MAGICS_LOCKED);
}

}  // namespace
