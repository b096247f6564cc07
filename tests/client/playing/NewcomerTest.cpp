#include "Tactic.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/units/BattleObjectTower.h"
#include "support/client/BattleFixture.h"

namespace {

// A new player reads before pressing anything, while the drum makes the fight 50 % faster.
class NewcomerTest : public BattleFixture {
protected:
    struct Company {
        int stageId, level, tower;
        int winsOfSix;  // minimum
    };

    bool Wins(const Company& company, uint64_t seed) {
        constexpr int drum = 51, rainOfEmbers = 1;
        constexpr float glance = 0.25f;
        SetParty(company.stageId == 1 ? std::vector{101, 102} : std::vector{101, 102, 103}, company.level);
        SetTower(company.tower, rainOfEmbers);
        Begin(company.stageId, {drum}, seed);
        Tactic tactic = std::ranges::find(Tactic::Habits(), "Newcomer", &std::pair<std::string, Tactic>::first)->second;
        _whole = 0;
        Watch(tactic.GetPace().looksOn);
        while (!fight->_isBattleEnd) {
            const std::string button = fight->_isPlay ? tactic.NextPress(*fight) : "";
            if (!button.empty()) Tactic::Press(*fight, button);
            Watch(button.empty() ? glance : tactic.GetPace().press);
        }
        constexpr float shortestFall = 30;  // on the fight's clock, which is 20 of the player's seconds
        const bool hasFallen = fight->_userTower->_hp <= 0;
        EXPECT_TRUE(!hasFallen || fight->_enemySummon->GetTime() - _whole >= shortestFall);
        return fight->_result == BattleData::Result::Win;
    }

    void Watch(float seconds) {
        for (float watched = 0; watched < seconds && !fight->_isBattleEnd; ++watched) {
            RunToEnd(std::min(seconds - watched, 1.0f));
            if (fight->_userTower->_hp == fight->_userTower->_hpMax) _whole = fight->_enemySummon->GetTime();
        }
    }

    float _whole = 0;  // when the player's tower last had full health
};

TEST_F(NewcomerTest, HasTimeToLookInTheFirstNineStages) {
    for (const Company& company : {Company{1, 1, 1, 6},
                                   {2, 3, 1, 6},
                                   {3, 3, 1, 5},
                                   {4, 3, 1, 5},
                                   {5, 6, 2, 4},
                                   {6, 7, 2, 4},
                                   {7, 7, 3, 4},
                                   {8, 7, 4, 4},
                                   {9, 7, 4, 4}}) {
        SCOPED_TRACE(fmt::format("stage {}", company.stageId));
        int wins = 0;
        for (uint64_t seed = 1; seed <= 6; ++seed) wins += Wins(company, seed);
        EXPECT_GE(wins, company.winsOfSix);
    }
}

}  // namespace
