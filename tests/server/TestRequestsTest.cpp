#include "protocol/requests/PlayerRecords.h"
#include "protocol/requests/TestRecords.h"
#include "support/server/ServerFixture.h"

namespace {

using enum AckParam::STATE;

class TestRequestsTest : public ServerFixture {
protected:
    template <class Ack = AckParam>
    Ack Ask(const char* name, std::string json) {
        json.insert(1, fmt::format(R"("_time": "2024-01-02T00:00:00"{})", json == "{}" ? "" : ","));
        return Json::Read<Ack>(game.AnswerAsTester(name, {json, client.requestKey}));
    }
};

TEST_F(TestRequestsTest, RequestsForMissingRowsAreRefused) {
    const std::pair<const char*, const char*> cases[] = {
        {"TestAddItem", R"({"_itemId": 999})"},
        {"TestAddItem", R"({"_itemId": 1, "_itemCount": -1})"},
        {"TestAddChar", R"({"_charId": 999})"},
        {"TestStorage", R"({"_itemId": 1, "_count": 1, "_mailId": 99})"},
        {"TestClearStage", R"({"_worldId": 99, "_stage": 1})"},
        {"TestGetRelic", R"({"_relicId": 99})"},
        {"TestUpgrade", R"({"_data": [{"_designId": 99}]})"},
        {"TestMissionClear", R"({"_missionGroupId": 1, "_missionListId": 206})"},
        {"TestTutorial", R"({"_tutorial": [4]})"},
        {"TestCopyUser", R"({"_userId": 99, "_userKey": "nobody"})"},
        {"TestCopyUser", R"({"_userKey": "pim", "_isLive": true})"},
    };
    for (auto [name, json] : cases) EXPECT_EQ(Ask(name, json)._result, STATE_ERROR) << name << json;
}

TEST_F(TestRequestsTest, HeroesStayWithinTheTablesAndRemovedOnesLeaveTheirParties) {
    const auto all = Ask<TestAddCharAck>("TestAddChar", R"({"_grade": -1, "_level": -1, "_enchantLevel": -1})")._chars;
    ASSERT_GT(all.size(), 1u);
    EXPECT_EQ(std::pair(all[0]->_grade, all[0]->_level), std::pair(5, 50));
    EXPECT_FALSE(all[0]->GetDesignCharacterEnchantNext());
    const auto maren =
        Ask<TestAddCharAck>("TestAddChar", R"({"_charId": 101, "_grade": 2, "_level": 99})")._chars.at(0);
    EXPECT_EQ(std::pair(maren->_idx, maren->_level), std::pair(all[0]->_idx, 20));

    Ask("TestResetChar", fmt::format(R"({{"_idx": {}}})", maren->_idx));
    EXPECT_EQ(client.Ask<GetCharactersAck>(GetCharactersReq())._chars.size(), all.size() - 1);
    const auto places = client.Ask<GetPartyAck>(GetPartyReq())._partyList.at(0)._charIdxList;
    EXPECT_EQ(std::pair(places[0], places[1]), std::pair(0L, all[1]->_idx));
}

TEST_F(TestRequestsTest, StagesAreClearedAndResetPerWorld) {
    const auto cleared = Ask<TestClearStageAck>("TestClearStage", R"({"_worldId": 1, "_stage": 3, "_relicGrade": 99})");
    ASSERT_EQ(cleared._list.size(), 3u);
    EXPECT_LT(cleared._list[0]._relicGrade, 99);
    Ask("TestClearStage", R"({"_worldId": 2, "_stage": 1})");
    const auto left = Ask<TestGetRelicAck>("TestGetRelic", R"({"_isReset": true, "_relicId": 1})")._list;
    ASSERT_EQ(left.size(), 1u);
    EXPECT_EQ(left[0]._worldId, 2);
}

TEST_F(TestRequestsTest, ACopiedAccountBelongsToTheNewPlayer) {
    Ask("TestGold", "{}");
    Ask("TestTeamLevelUp", R"({"_exp": 500})");
    client.Save(ClientSave::Intro, "1");
    userId = client.Login("maren")._User._id;

    EXPECT_EQ(Ask("TestCopyUser", R"({"_userKey": "pim"})")._User._exp, 500);
    EXPECT_EQ(Count(1), 1'003'000);
    EXPECT_EQ(client.Saves(), "2=1");
    EXPECT_EQ(client.Ask<GetPartyAck>(GetPartyReq())._partyList.at(0)._userId, userId);
}

}  // namespace
