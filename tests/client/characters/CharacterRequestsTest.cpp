#include "client/characters/CharacterRequests.h"

#include "support/client/PhoneFixture.h"

namespace {

class CharacterRequestsTest : public PhoneFixture {
protected:
    // Returns the progress that is counted when the server's response contains these heroes.
    template <class Request, class Ack>
    std::string Counted(const std::string& name, const std::vector<Shared<Character>>& heroes) {
        Ack ack;
        ack._result = AckParam::STATE_SUCCESS;
        ack._chars = heroes;
        Answer(name, ack);
        auto& request = WebConnector::Instance().Add<Request>();
        request.GetReq()._char = Bartleby();
        request.Req();
        Frame(40);
        return fmt::format("{}", fmt::join(std::exchange(progress.lines, {}), ", "));
    }

    // Fame 5, attribute 2, type 3, nation 4, attack type 1.
    static Shared<Character> Bartleby() {
        auto hero = MakeShared<Character>();
        hero->_idx = 7;
        hero->_designId = 108;
        hero->_level = 12;
        hero->_grade = 2;
        hero->_enchantLevel = 5;
        return hero;
    }
};

TEST_F(CharacterRequestsTest, AnUpgradeCountsTowardsEveryGoalThatMatchesTheHero) {
    EXPECT_EQ((Counted<WWWUpLevelCharacter, UpLevelCharacterAck>("UpLevelCharacter", {Bartleby()})),
              "50 +1, 32 +1 (12, 0), 33 +1 (12, 5), 34 +1 (12, 2), 35 +1 (12, 3), 36 +1 (12, 4), 37 +1 (12, 1), "
              "94 = 12 (108, 0)");
    EXPECT_EQ((Counted<WWWUpGradeCharacter, UpGradeCharacterAck>("UpGradeCharacter", {Bartleby()})),
              "51 +1, 38 +1 (2, 0), 39 +1 (2, 5), 40 +1 (2, 2), 41 +1 (2, 3), 42 +1 (2, 4), 43 +1 (2, 1)");
    EXPECT_EQ((Counted<WWWUpEnchantCharacter, UpEnchantCharacterAck>("UpEnchantCharacter", {Bartleby()})),
              "52 +1, 44 +1 (5, 0), 45 +1 (5, 5), 46 +1 (5, 2), 47 +1 (5, 3), 48 +1 (5, 4), 49 +1 (5, 1), "
              "95 = 5 (108, 0)");
}

TEST_F(CharacterRequestsTest, AResponseWithoutAHeroCountsTowardsNothing) {
    EXPECT_EQ((Counted<WWWUpLevelCharacter, UpLevelCharacterAck>("UpLevelCharacter", {})), "");
    EXPECT_EQ((Counted<WWWUpGradeCharacter, UpGradeCharacterAck>("UpGradeCharacter", {})), "");
    EXPECT_EQ((Counted<WWWUpEnchantCharacter, UpEnchantCharacterAck>("UpEnchantCharacter", {})), "");
}

}  // namespace
