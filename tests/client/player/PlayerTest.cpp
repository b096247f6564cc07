#include "protocol/wire/Json.h"
#include "support/PlayerFixture.h"

namespace {

using Player = PlayerFixture;

TEST_F(Player, RecordsAreSerialisedUnderTheirWireNames) {
    ItemMoney money;
    money._designId = 31;
    money._timeDouble = 1000;
    const auto text = Json::Write(money);
    EXPECT_TRUE(text.ends_with(R"("_isLock":false,"_timeDouble":1000.0,"_time":"1970-01-01T00:00:01"})")) << text;
    EXPECT_EQ(Json::Read<ItemMoney>(text).GetTime(), DateTime(1970, 1, 1, 0, 0, 1));
    EXPECT_EQ(ItemMoney().GetTime(), DateTime::MinValue) << "not 1970";

    const auto character = Json::Read<Character>(R"({"_idx":7,"_designId":101,"_equip":[true],"_isUser":false})");
    EXPECT_EQ(character._level, 1);
    EXPECT_EQ(character._equip, std::vector{true});
    EXPECT_TRUE(character._isUser) << "the client sets this field itself";
}

TEST_F(Player, ClientSavesAreSentOnce) {
    std::vector<std::string> sent;
    hooks.saveClientSaves = [&](auto& saves) {
        for (auto& save : saves) sent.push_back(fmt::format("{}={}", save._type, save._value));
    };
    auto& saves = player._gameData;
    saves.SendClientSave(ClientSave::Intro, "1");
    saves.SendClientSave(ClientSave::Intro, "2");
    EXPECT_EQ(saves.GetClientSave(ClientSave::Intro), "1");
    saves.SendClientSave({{._type = ClientSave::Intro, ._value = "3"}, {._type = ClientSave::NoAds, ._value = "1"}});
    saves.SendClientSave(ClientSave::Intro, "4", true);
    EXPECT_EQ(sent, (std::vector<std::string>{"2=1", "4=1", "2=4"}));
    EXPECT_EQ(saves.GetClientSave(ClientSave::Intro), "4");

    saves.SetClientSave({{._type = ClientSave::StageRandomRewardDouble, ._value = "3,,5,x,3"}}, true);
    EXPECT_FALSE(saves.IsClientSave(ClientSave::Intro));
    saves.SetClientSaveStageRandomRewardDouble(5);
    saves.SetClientSaveStageRandomRewardDouble(4);
    EXPECT_EQ(saves.GetStageRandomRewardDouble(), (std::vector{3, 5, 4}));
    EXPECT_EQ(sent.size(), 3) << "the server knows it already";
}

TEST_F(Player, PartiesContainOnlyHeroesThePlayerOwns) {
    auto& parties = PartyManager::Instance();
    std::vector<Party> sent;
    hooks.setParty = [&](auto& party) { sent.push_back(party); };
    player._User._partySlot = 2;
    parties.AutoParty(50);
    EXPECT_FALSE(parties.GetCurrentParty());
    EXPECT_FALSE(parties.IsPartyList(50));

    auto hero = AddCharacter(5);
    hero->_isBook = true;
    parties.SetParty({{._slot = 1, ._charIdxList = {50}}, {._slot = 2, ._charIdxList = {0, 50, 60, 0, 1, 2, 3, 4, 0}}});
    EXPECT_EQ(parties.GetPartyPlayer(2), 1) << "60 is gone";
    auto fighters = parties.GetCurrentPartyBattleCharacter();
    ASSERT_EQ(fighters.size(), 1);
    EXPECT_NE(fighters[0], hero);
    EXPECT_EQ(fighters[0]->_idx, 50);
    EXPECT_FALSE(fighters[0]->_isBook);

    parties.AutoParty({0, 50});
    EXPECT_TRUE(sent.empty()) << "nothing new";
    parties.AutoParty({70, 50, 80, 90});
    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(sent[0]._charIdxList, (std::vector<int64_t>{70, 50, 60, 80, 1, 2, 3, 4, 0}))
        << "the last place stays empty";
    EXPECT_TRUE(parties.IsPartyList(80));

    hooks.isInEditedParty = [](int64_t idx) { return idx == 90; };
    EXPECT_FALSE(parties.IsPartyList(80));
    EXPECT_TRUE(parties.IsPartyList(90));
}

TEST_F(Player, RewardsAreListedByItem) {
    Load({{"item", R"(<i id="1" type="1"/><i id="7" type="2"/>)"}});
    const std::vector<ItemReward> rewards = {{1, 100}, {7, 1}, {8, 1}, {1, 50}, {7, 2}};
    auto list = [&](auto currency, auto normal) {
        std::string lines;
        for (auto& reward : ItemReward::GetList(rewards, currency, normal))
            lines += fmt::format("{}x{} ", reward._itemId, reward._count);
        return lines;
    };
    EXPECT_EQ(list(ItemReward::each, ItemReward::sum), "1x100 1x50 7x3 ") << "there is no item 8";
    EXPECT_EQ(list(ItemReward::sum, ItemReward::invisible), "1x150 ");

    auto money = rewards[0].GetItem();
    EXPECT_TRUE(std::dynamic_pointer_cast<ItemMoney>(money));
    EXPECT_EQ(money->_count, 100);
    EXPECT_EQ(rewards[2].GetItem()->_designId, 0);
}

}  // namespace
