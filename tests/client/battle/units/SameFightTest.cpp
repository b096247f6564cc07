#include <fmt/format.h>
#include <gtest/gtest.h>
#include "DuelFixture.h"
#include "base/numbers/Random.h"
#include "client/battle/skills/BattleContentsFunction.h"
#include "engine/drawing/Canvas.h"
#include "engine/widgets/DrawList.h"

namespace {

struct SameFightTest : DuelFixture {
    // Lets twelve heroes fight all ten monsters for 20 seconds. Returns the hardest hit, and who is left, where, and
    // with how much health.
    std::string Outcome(uint64_t seed, const std::function<void(int frame)>& meanwhile) {
        Begin();
        Util::SetRandomSeed(seed);
        for (int id = 101; id <= 112; ++id) Place(true, id, 1);
        for (int id = 201; id <= 210; ++id) Place(false, id, 8);
        for (int frame = 0; frame < 20 * 60; ++frame) {
            if (frame == 400) fight->AddEnemyPatternContentsFunction({{1, 0, -0.3f, 0}, {5, 0, 0.5f, 0}}, 4);
            meanwhile(frame);
            Frame();
        }
        std::string outcome = fmt::format("hardest hit {};", fight->_userMaximumDamage);
        for (bool isUser : {true, false})
            for (auto unit : fight->Side(isUser))
                outcome += fmt::format(" {} at {} has {},", unit->GetLogName(), unit->X(), unit->_hp);
        return outcome;
    }
};

TEST_F(SameFightTest, TheSameSeedGivesTheSameFightWithOrWithoutDrawingAndCachedStats) {
    const std::string plain = Outcome(7, [](int) {});
    Canvas canvas(180, 320);
    auto draw = [&](int frame) {
        if (frame % 20 != 0) return;
        canvas.Begin({});
        DrawList::Draw(canvas);
        canvas.End();
    };
    auto forgetStats = [&](int) { fight->_battleContentsFunction->AddEnemyPatternContentsFunction({}, 0); };
    EXPECT_EQ(Outcome(7, draw), plain);
    EXPECT_EQ(Outcome(7, forgetStats), plain);
    EXPECT_NE(Outcome(8, [](int) {}), plain);
}

}  // namespace
